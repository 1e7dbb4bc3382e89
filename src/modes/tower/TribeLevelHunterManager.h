#pragma once
#include "backend/ZO_PlayerData.h"
#include "modes/frame/ModeTeam.h"

// The hunter and the party of this week's tower.
class TribeLevelHunterManager : public ModeTeam {
    COMPONENT(TribeLevelHunterManager, ModeTeam)

private:
    std::vector<int> Monsters() const override { return ZO_PlayerData::battleData.tribeTowerData.mList; }
};
