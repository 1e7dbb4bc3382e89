/*
 * Prepares pools, container and tables before a developer scene's own IERun, or goes straight to
 * the login scene instead.
 */
#include "settings/developer/scenes/DeveloperScene.h"

#include "engine/scene/Scenes.h"
#include "foundation/app/GameContainer.h"
#include "foundation/app/LaterLoadPool.h"
#include "gamedata/DataTable.h"
#include "gamedata/ZO_GamePlay.h"

void DeveloperScene::LeaveForTheGame(const char* scene) {
    ZO_GamePlay::firstEnter = true;
    Scenes::Load(scene);
}

Routine DeveloperScene::IEStart() {
    if (goToGame) {
        LeaveForTheGame("scLogin");
        co_return;
    }
    LaterLoadPool::Spawn();
    GameContainer::Get();
    DataTable::Instance().LoadData();
    // IERun starts three frames after the tables are loaded, so it may use them from its first
    // line.
    co_await Frames(3);
    IERun();
}
