#pragma once
#include <cmath>

#include "backend/ZO_PlayerData.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"

// What tutorial and guide measure alike.
struct Measures {
    // The present goal waits to be claimed, on whichever device its player goes on.
    static void KeepAsDone(ZO_PlayRecord goal) {
        if (ZO_PlayerData::gamePlayData.CheckPlayRecord(goal)) return;
        ZO_PlayerData::gamePlayData.SetPlayRecord(goal);
        ZO_PlayerData::reservePacket.gamePlayData = true;
        ZO_PlayerData::KeepOnDevice();
        // Most are claimed at once, and go with their reward. The others would wait for half an hour.
        constexpr float kSoon = 3;
        ZO_Coroutine::WaitTime([] { ZO_PlayerData::UpdatePlayerData(); }, kSoon);
    }

    // 0.3456 is 34.
    static int Percent(float bonus) { return int(std::min(std::floor(bonus * 10000) / 100, 1e9f)); }

    // A level counts as soon as it is bought, while the hunter's screen is still open.
    static int StatLevel(int ZO_HunterData::*stat) {
        return std::max(ZO_GamePlay::hunterUpgradeManager.localHunterData.*stat, ZO_PlayerData::hunterData.*stat);
    }
};
