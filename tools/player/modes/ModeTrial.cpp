/*
 * Prepares one account by script, finds for each story stage the lowest common level that wins it,
 * and plays the dungeons, the adventure and the tower at that level. Everything works on the
 * global player data: a level set by Grow holds until the next call, and Fight puts the progress
 * of tower and adventure back to zero. PlayModes starts each row of the output and Fight appends
 * to it. All limits are in the game's own time, which passes frame by frame.
 */
#include "tools/player/modes/ModeTrial.h"

#include <cstdio>

#include "backend/ZO_PlayerData.h"
#include "battle/stage/GamePlayController.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GamePlay.h"
#include "modes/adventure/Adventure.h"
#include "modes/dungeon/Dungeon.h"
#include "modes/dungeon/DungeonLevelDungeonManager.h"
#include "modes/frame/ModeController.h"
#include "modes/frame/WaveRunner.h"
#include "modes/tower/Tower.h"
#include "program/Game.h"
#include "program/PlayScript.h"
#include "records/tables/GameData.h"

namespace {

// A tank and two dealers of rating A.
std::vector<int> TeamOf(data_MonsterInfo::TribeType tribe) {
    using enum data_MonsterInfo::Role;
    std::vector<int> team;
    for (const data_MonsterInfo::Role role : {STK3, SDD3, AD2})
        team.push_back(data_MonsterInfo::FindByTribe(tribe, role)->monsterId);
    return team;
}

// Hunter and monsters share one level, so that a single number describes the strength of the team.
void Grow(int level) {
    ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    hunter.lvAttack = hunter.lvDefense = hunter.lvHp = level;
    for (ZO_MonsterData& monster : ZO_PlayerData::monsterInventory.monsters) monster.level = level;
}

void GoTo(Game& game, GameScenes scene) {
    GameController::Instance().sceneController->RequestSceneChange(scene, 0);
    game.Advance(0.5);
}

bool WinsStory(Game& game, int stage) {
    ZO_PlayerData::gamePlayData.curStageId = stage - 1;
    GoTo(game, GameScenes::scGame);
    std::optional<bool> isWin;
    // The handler writes to a local variable and is registered under its address, so it has to be
    // removed before the return.
    GamePlayController::OnGameplayEvent.AddStatic(&isWin, [&](GameplayEventType type, int, int) {
        if (type == GameplayEventType::ClearStage || type == GameplayEventType::DefeatStage)
            isWin = type == GameplayEventType::ClearStage;
    });
    for (const double end = Time::now + 300; !isWin && Time::now < end;) game.Frame();
    GamePlayController::OnGameplayEvent.RemoveStatic(&isWin);
    // No result within 300 seconds counts as a defeat.
    return isWin.value_or(false);
}

// Bisects by ratio, since levels span five powers of ten: the first try is 316, the root of 1
// times 100,000, and after a win the next is 17. It stops when the bounds are neighbours or within
// three percent. The upper bound is returned, which is 100,000 if no try was won.
int WeakestLevel(Game& game, int stage) {
    int weak = 1, strong = 100'000;
    while (strong > weak + 1 && strong > weak * 1.03) {
        const int level = std::max(weak + 1, int(std::sqrt(double(weak) * strong)));
        Grow(level);
        (WinsStory(game, stage) ? strong : weak) = level;
    }
    return strong;
}

void Fight(Game& game, GameScenes scene, const std::string& name) {
    GoTo(game, scene);
    // GoTo has already played half a second of the scene, and 0.4 of it count as fighting.
    const double began = Time::now - 0.4;
    const ModeController& mode = *World::FindComponent<ModeController>();
    while (mode.state() == ModeController::State::Fighting && Time::now < began + 900) game.Frame();
    std::printf("   %s: %.0f s, ", name.c_str(), Time::now - began);
    if (const auto* guardian = World::FindComponent<DungeonLevelDungeonManager>())
        std::printf("%d bars", guardian->clearCount());
    if (const auto* waves = World::FindComponent<WaveRunner>())
        std::printf("wave %d %s", waves->curWave(), Tower::Record().floor + Adventure::Progress() > 0 ? "won" : "LOST");
    // Zero again for the next fight, as the line above takes any progress for a win.
    Tower::Record().floor = ZO_PlayerData::gamePlayData.adventureData.adventureId = 0;
    GoTo(game, GameScenes::scGame);
}

}  // namespace

int PlayModes(Game& game, std::vector<int> stages) {
    if (stages.empty()) stages = {50, 200, 500, 1000, 2000, 2800, 5000};
    if (!PlayScript("newcomer Balance; console Tutorial 1000; console AllMonster 1 0").Run(game)) return 1;
    for (const ZO_Deck::Type deck : {ZO_Deck::Type::MainStory1, ZO_Deck::Type::Raid1, ZO_Deck::Type::Adventure1})
        ZO_PlayerData::hunterData.deckContainer.GetDecK(deck).botList = TeamOf(data_MonsterInfo::TribeType::Prime);
    Tower::StartSeasonIfDue();
    Tower::Record().mList = TeamOf(Tower::OfThisWeek()->tribeType);

    for (const int stage : stages) {
        const int level = WeakestLevel(game, stage), floor = std::max(1, stage / 100);
        // The search ends on whatever level it tried last, which may be one that lost.
        Grow(level);
        std::printf("stage %5d needs level %5d", stage, level);
        for (const data_DungeonInfo& dungeon : Tables().dungeonInfoList) {
            ZO_GamePlay::dungeonPlayData = {dungeon.type, floor, dungeon.battleTime, true};
            Fight(game, GameScenes::scDungeon, Format("{0} {1}", NameOf(dungeon.type), floor));
        }
        if (stage >= Adventure::STAGE_BASE) Fight(game, GameScenes::scAdventure, "adventure 1");
        if (stage >= Tower::kOpensAt) Fight(game, GameScenes::scTribe, "tower 1");
        std::puts("");
    }
    return 0;
}
