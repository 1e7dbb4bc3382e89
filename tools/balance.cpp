// Plays a new account through the real game without a window, and prints how long each stage takes and where the player
// stands still.
//
//     tools/balance           an hour of a player who looks in every minute and spends what the waves have paid
//     tools/balance 10 idle   ten minutes of one who only watches
//     tools/balance modes     the side modes, see balance_modes.cpp
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <string>

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/stage/GamePlayController.h"
#include "gamedata/ZO_GamePlay.h"
#include "program/Game.h"
#include "program/PlayScript.h"
#include "records/tables/Prices.h"

using enum GameplayEventType;
using Rating = data_MonsterInfo::Rating;

namespace {

double start = 0, began = 0;  // of play, and of the present stage

void Print(const char* how) {
    const ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    const int stage = ZO_GamePlay::curStageId();
    std::printf("%5.1f min  stage %4d %s %5.1f s  wave %d/%d   hunter %d/%d/%d  gold %.0f  stones %.0f\n",
                (Time::now - start) / 60, stage + 1, how, Time::now - began, ZO_GamePlay::gamePlayCache.curWave + 1,
                ZO_GamePlay::gamePlayCache.lastWave + 1, hunter.lvAttack, hunter.lvDefense, hunter.lvHp,
                ZO_PlayerData::GetMoney("GD"), ZO_PlayerData::GetMoney("MS"));
    began = Time::now;
}

void Watch(GameplayEventType type, int, int) {
    if (type == ClearStage) Print(ZO_GamePlay::IsInBossStage() ? "BOSS  " : "clear ");
    if (type == DefeatStage) Print("DEFEAT");
}

// The lowest of the hunter's three levels, and those of the deck, as long as there is money.
void Grow() {
    ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    const data_PriceInfo* row = data_PriceInfo::Find(data_PriceInfo::Type::Hunter);
    HunterJobs jobs;
    for (int levels[] = {hunter.lvAttack, hunter.lvHp, hunter.lvDefense};;) {
        const int lowest = int(std::min_element(levels, levels + 3) - levels);
        const double price = row->SumPrice(levels[lowest], 1);
        if (jobs.spendMoneyGold + price >= ZO_PlayerData::GetMoney("GD")) break;
        jobs.spendMoneyGold += price;
        ++levels[lowest];
        ++(lowest == 0 ? jobs.attackCount : lowest == 1 ? jobs.hpCount : jobs.defenseCount);
    }
    ZO_PlayerData::UpgradeHunter(jobs);

    for (const int id : hunter.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList) {
        const data_MonsterInfo* monster = data_MonsterInfo::Find(id);
        const ZO_MonsterData* owned = ZO_PlayerData::monsterInventory.GetMonster(id);
        const data_PriceInfo* price =
            monster && owned ? data_PriceInfo::Find(data_PriceInfo::Type::Monster, monster->rating, false) : nullptr;
        MonsterJobs monsterJobs;
        int count = 0;
        while (price && price->SumPrice(owned->level, count + 1) < ZO_PlayerData::GetMoney("MS") / 2) ++count;
        if (count == 0) continue;
        monsterJobs.spendMoneyDic["MS"] = price->SumPrice(owned->level, count);
        monsterJobs.enchantJobList.push_back({id, count});
        ZO_PlayerData::UpgradeMonster(monsterJobs);
    }
    ZO_BuffManager::UpdateAll();
    GamePlayController::RaiseGameplayEvent(ChangeHunterLevel);
    GamePlayController::RaiseGameplayEvent(ChangeMonsterLevel);
}

int Play(const std::filesystem::path& folder, double seconds, bool isIdle, int seed) {
    Game game({.data = folder, .seed = uint64_t(seed)});
    GamePlayController::OnGameplayEvent.AddStatic(&game, Watch);
    if (!PlayScript("newcomer Balance").Run(game)) return 1;
    began = start = Time::now;
    while (Time::now < start + seconds) {
        game.Advance(60);
        if (isIdle) continue;
        Grow();
        ZO_GamePlay::repeatPlay = false;  // on with it
    }
    return 0;
}

}  // namespace

int PlayModes(Game& game, std::vector<int> stages);

int main(int count, char** words) {
    if (count > 1 && !std::strcmp(words[1], "modes")) {
        std::vector<int> stages;
        for (int i = 2; i < count; ++i) stages.push_back(std::atoi(words[i]));
        Game game({.seed = 1});
        return PlayModes(game, stages);
    }
    const double seconds = count > 1 ? 60 * std::atof(words[1]) : 3600;
    const bool isIdle = count > 2 && !std::strcmp(words[2], "idle");
    const int seed = count > 3 ? std::atoi(words[3]) : 1;
    if (seconds <= 0) {
        std::puts(
            "tools/balance [MINUTES] [idle|grows] [SEED]: how a new account gets on; an idle player never "
            "spends anything");
        return 2;
    }
    const auto folder = std::filesystem::temp_directory_path() / ("wildpact-balance-" + std::to_string(getpid()));
    const int result = Play(folder, seconds, isIdle, seed);
    std::filesystem::remove_all(folder);
    return result;
}
