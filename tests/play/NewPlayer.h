#pragma once
#include <gtest/gtest.h>

#include "PlaySteps.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/SaveData.h"
#include "program/Game.h"
#include "services/backend/BackendServer.h"

// The whole game without a window, and somebody who plays it: scenarios begin here.
//
//     struct Story : NewPlayer {};
//     TEST_F(Story, …) { game.Advance(60); … }
struct NewPlayer : testing::Test {
    Game game;

    explicit NewPlayer(Game::Options options = {}) : game(std::move(options)) { Do("newcomer Rowan"); }

    void Do(const std::string& steps, std::source_location from = std::source_location::current()) {
        PlaySteps(game, steps, from);
    }
};

// The running game's service, as its operator reaches it.
inline BackendServer OpenOwnService() {
    return BackendServer({.databaseFile = Platform::Get().folders.device + "/services.db"});
}

// One that is older than what has arrived counts for nothing at the next start.
inline bool IsDeviceCopyCurrent() {
    ZO_LocalSaveData copy;
    SaveData::Load("TAG_LOCAL_DATA", copy);
    BackendServer service = OpenOwnService();
    const int64_t account = *service.accounts.FindNumber(ZO_PlayerData::playerId);
    return copy.local_gamePlaydata.ver >= service.sections.Read<ZO_MainStoryPlayData>(account, "GamePlayData").ver;
}

inline int CountMonsterCopies() {
    int copies = 0;
    for (const ZO_MonsterData& monster : ZO_PlayerData::monsterInventory.monsters) copies += monster.parts;
    return copies;
}
