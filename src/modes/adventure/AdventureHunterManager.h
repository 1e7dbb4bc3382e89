#pragma once
#include "modes/frame/ModeTeam.h"

// The hunter and the adventure's deck.
class AdventureHunterManager : public ModeTeam {
    COMPONENT(AdventureHunterManager, ModeTeam)

private:
    std::vector<int> Monsters() const override { return Deck(ZO_Deck::Type::Adventure1); }
};
