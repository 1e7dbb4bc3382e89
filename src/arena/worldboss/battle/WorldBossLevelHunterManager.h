#pragma once
#include "modes/frame/ModeTeam.h"

// The hunter with the deck for the world boss.
class WorldBossLevelHunterManager : public ModeTeam {
    COMPONENT(WorldBossLevelHunterManager, ModeTeam)

public:
    void OnShowWorldBossSkillBuff();  // everybody glows while one of the player's skills strengthens them

protected:
    std::vector<int> Monsters() const override { return Deck(ZO_Deck::Type::WorldBoss1); }
};
