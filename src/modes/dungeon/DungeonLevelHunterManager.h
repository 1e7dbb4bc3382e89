#pragma once
#include "modes/frame/ModeTeam.h"

// The hunter and the dungeons' deck.
class DungeonLevelHunterManager : public ModeTeam {
    COMPONENT(DungeonLevelHunterManager, ModeTeam)

private:
    std::vector<int> Monsters() const override { return Deck(ZO_Deck::Type::Raid1); }
};
