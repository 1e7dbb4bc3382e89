// Who does the fighting, and what each way of growing is worth to it.
#include <algorithm>

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/BotHunter.h"
#include "battle/combat/BotStats.h"
#include "battle/stage/BattleReport.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Team.h"

namespace {

constexpr int kDaysToLookAt[] = {3, 10, 30};

bool IsDayToLookAt(const Player& player) { return std::ranges::count(kDaysToLookAt, player.Day()) > 0; }

// ---- who deals the damage

struct Shares {
    double ofMonsters = 0;
    int fights = 0;
};
std::map<int, Shares> sharesOfDay;

void ToggleReport() {
    ZO_GamePlay::showBattleReport = !ZO_GamePlay::showBattleReport;
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::HandleBattleReport);
}

void AddShare(Shares& shares) {
    BattleReport* report = World::FindComponent<BattleReport>();
    const BotHunter* hunter = World::FindComponent<BotHunter>();
    if (!report || !hunter) return;
    double total = 0;
    for (BattleReportItem* member : report->battleReportItem) total += member->_damage;
    if (total == 0) return;
    shares.ofMonsters += 1 - report->battleReportItem.at(hunter->botSequenceId())->_damage / total;
    ++shares.fights;
}

const Habit kReadsReport("report", Habit::Play, 0, [](Player& player) {
    if (!IsDayToLookAt(player)) return;
    ToggleReport();
    player.Wait(5);
    AddShare(sharesOfDay[player.Day()]);
    if (ZO_GamePlay::showBattleReport) ToggleReport();
});

const Line kMonstersFight(
    "the monsters of the team deal between a third and two thirds of the damage",
    [](const Player&) {
        Line::Verdict verdict{.isMet = true, .isDue = !sharesOfDay.empty()};
        for (const auto& [day, shares] : sharesOfDay) {
            const double share = shares.ofMonsters / std::max(1, shares.fights);
            verdict.isMet &= share >= 1 / 3.0 && share <= 2 / 3.0;
            verdict.figures += Format("{0}{1:F0}% on day {2}", verdict.figures.empty() ? "" : ", ", 100 * share, day);
        }
        return verdict;
    },
    Line::Goal);

// ---- what each of the six collections adds

struct Strength {
    double damage = 0, defense = 0, health = 0;  // of the whole team

    void Add(const FoldedSpec& fighter, const ZO_Spec_Battle& spec) {
        const double critical = 1 + std::min(1.f, spec.criticleChance) * spec.criticleDamage;
        damage += fighter.attackPower * fighter.attackSpeed * critical;
        defense += fighter.defense;
        health += fighter.maxHealth;
    }
};

Strength StrengthOfTeam(const std::vector<int>& team) {
    ZO_BuffManager::UpdateSpecForBattle();
    ZO_BuffManager::UpdateSpecForMonsterBattle();
    Strength strength;
    const ZO_Spec_Battle& spec = ZO_BuffManager::specHunterBattle;
    strength.Add(FoldHunter(*data_MonsterInfo::Find(ZO_Constants::HUNTER_ID), ZO_GamePlay::GetHunterLevelData(), spec),
                 spec);
    for (const int id : team) {
        const data_MonsterInfo& row = *data_MonsterInfo::Find(id);
        const ZO_Spec_Battle& ofRole = ZO_BuffManager::GetSpecForMonsterBattle(row.teamRole);
        const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id);
        strength.Add(FoldMonster(row, ZO_GamePlay::GetLevelDataHunterMonster(id, row.rating, monster), ofRole, {}),
                     ofRole);
    }
    return strength;
}

// How many stages earlier the enemies are weaker by so much.
int StagesBack(int stage, double share, double ZO_MonsterLevelData::*what) {
    const auto ofEnemy = [=](int at) {
        constexpr int kCommonEnemy = 2002;
        return ZO_GamePlay::GetLevelDataWildMonster(kCommonEnemy, data_MonsterInfo::Rating::B, at, false).*what;
    };
    const double wanted = share * ofEnemy(stage);
    int weaker = 0;
    for (int step = stage; step > 0; step /= 2)
        while (weaker + step <= stage && ofEnemy(weaker + step) <= wanted) weaker += step;
    return stage - weaker;
}

struct Worth {
    int stages = 0;        // lost without it: what suffers most decides
    double share = 1;      // of the damage that is left
    int stagesOfDays = 0;  // won in the last three days
};
std::map<int, std::map<std::string, Worth>> worthOfDay;

// Takes one source away, and gives it back.
template <class Bucket>
Worth WorthOf(Bucket& bucket, const std::vector<int>& team, const Player& player) {
    const Strength whole = StrengthOfTeam(team);
    const Bucket kept = std::exchange(bucket, Bucket{});
    const Strength rest = StrengthOfTeam(team);
    bucket = kept;
    StrengthOfTeam(team);
    const int stage = player.Stage();
    return {.stages = std::max({StagesBack(stage, rest.damage / whole.damage, &ZO_MonsterLevelData::hpPoint),
                                StagesBack(stage, rest.health / whole.health, &ZO_MonsterLevelData::attackPoint),
                                StagesBack(stage, rest.defense / whole.defense, &ZO_MonsterLevelData::attackPoint)}),
            .share = rest.damage / whole.damage,
            .stagesOfDays = stage - player.progress.StageAfter(player.Day() - 3)};
}

const Habit kWeighsCollections("weighing", Habit::Grow, 0, [](Player& player) {
    if (!IsDayToLookAt(player)) return;
    const std::vector<int> team = Team::Strongest();
    worthOfDay[player.Day()] = {{"album", WorthOf(ZO_BuffManager::deckCollectionBuf, team, player)},
                                {"medals", WorthOf(ZO_BuffManager::buffMedal, team, player)},
                                {"runes", WorthOf(ZO_BuffManager::buffRuneAbility, team, player)},
                                {"laboratory", WorthOf(ZO_BuffManager::buffMonsterLab, team, player)},
                                {"artifacts", WorthOf(ZO_BuffManager::buffArtifact, team, player)},
                                {"costumes", WorthOf(ZO_BuffManager::buffCostumeAbility, team, player)}};
});

const Line kCollectionsCount(
    "from day 10 on, each collection is worth three days' stages, and none half of the strength",
    [](const Player&) {
        Line::Verdict verdict{.isMet = true, .isDue = false};
        for (const auto& [day, collections] : worthOfDay) {
            if (day < 10) continue;
            verdict.isDue = true;
            verdict.figures +=
                Format("\n        day {0}, three days are {1} stages:", day, collections.begin()->second.stagesOfDays);
            for (const auto& [name, worth] : collections) {
                verdict.isMet &= worth.stages >= worth.stagesOfDays && worth.share >= 0.5;
                verdict.figures += Format(" {0} {1} ({2:F0}%)", name, worth.stages, 100 * (1 - worth.share));
            }
        }
        return verdict;
    },
    Line::Goal);

}  // namespace
