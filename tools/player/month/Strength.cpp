// Who does the fighting, and what each way of growing is worth to it.
#include <algorithm>
#include <array>
#include <map>
#include <optional>
#include <ranges>

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/BotStats.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/Mean.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Team.h"
#include "tools/player/month/Alike.h"

namespace {

// ---- who deals the damage

// A region has enemies of one tribe, against whom one monster is strong and another weak. Five days see them all.
std::map<int, double> SharesOfMonsters(const std::map<int, Mean>& sharesOfDay) {
    // Each entry is the mean of the five days that end on it: 5 covers days 1 to 5, and 6 covers
    // days 2 to 6. The loop stops at the first day without a figure, and expects all days before
    // it to be there.
    constexpr int kDays = 5;
    std::map<int, double> shares;
    for (int last = kDays; sharesOfDay.contains(last); ++last)
        for (int day = last - kDays + 1; day <= last; ++day) shares[last] += sharesOfDay.at(day).Value() / kDays;
    return shares;
}

const Line kMonstersFight("all month, the monsters of the team deal between a third and two thirds of the damage",
                          [](const Player& player) {
                              const std::map<int, double> shares = SharesOfMonsters(player.progress.monstersShare);
                              if (shares.empty()) return Line::NotDue();
                              const auto share = std::views::values(shares);
                              const auto [least, most] = std::ranges::minmax(share);
                              // Every five-day mean has to lie within the bounds, though the
                              // figures show just each fifth one.
                              Line::Verdict verdict{least >= 1 / 3.0 && most <= 2 / 3.0};
                              for (const auto& [day, ofDay] : shares)
                                  if (day % 5 == 0) verdict.figures += Format("{0:F0}% ", 100 * ofDay);
                              verdict.figures += Format("from {0:F1} to {1:F1}%", 100 * least, 100 * most);
                              return verdict;
                          });

// ---- what each of the six collections adds

constexpr std::string_view kLaboratory = "LAB_", kArtifacts = "Artifact_";

// Somebody who never has one of them: whatever it would give is worth nothing.
void Lose(std::string_view passives) {
    // Starts from the built tables, not those in use, so that nothing but this one loss differs.
    data_GameData tables = ReadBuiltTables();
    for (data_PassiveData& passive : tables.passiveDataList)
        if (NameOf(passive.attribute).starts_with(passives)) passive.attributeValue = 0;
    data_ConstData& rules = tables.constData;
    // Some of what a collection gives lies outside the passives: the laboratory also raises the
    // monsters' level limit, and the artifacts strengthen super skills through three coefficients.
    // Without these lines the loss would be too small.
    if (passives == kLaboratory) rules.monsterLab_ExtendMonsterLevel = 0;
    if (passives == kArtifacts)
        rules.coeffiMonsterSuperSkill_At = rules.coeffiMonsterSuperSkill_Df = rules.coeffiMonsterSuperSkill_Hp = 0;
    UseTables(std::move(tables));  // the game keeps what it finds
}

// One group of twins for each collection, started along with the program's other statics. The
// captured prefixes point to string literals, so they stay valid however late a twin uses them.
const std::map<std::string, Alike> kWithout = [] {
    std::map<std::string, Alike> players;
    for (const auto& [name, passives] : {std::pair{"album", std::string_view("Dec")},
                                         {"medals", "medal_"},
                                         {"runes", "Rune_"},
                                         {"laboratory", kLaboratory},
                                         {"artifacts", kArtifacts},
                                         {"costumes", "Ab_"}})
        players.try_emplace(name, [=] { Lose(passives); });
    return players;
}();

Line::Judge IsWorthThreeDays(int day) {
    return [=](const Player& player) {
        // The six groups are made together, so the first one answers for all.
        if (player.Day() < day || !kWithout.begin()->second.HaveBegun()) return Line::NotDue();
        // The yardstick is the account's own progress. With stage 900 on day 10 and 750 on day 7,
        // three days are 150 stages, and players without a collection must be at 750 or below.
        const int stage = Alike::Unchanged(player, day).Value(),
                  days = stage - Alike::Unchanged(player, day - 3).Value();
        Line::Verdict verdict{.isMet = true, .figures = Format("three days are {0} stages;", days)};
        for (const auto& [name, players] : kWithout) {
            const int behind = stage - players.After(day).Value();
            verdict.isMet &= behind >= days;
            verdict.figures += Format(" {0} {1}", name, behind);
        }
        return verdict;
    };
}

const Line kCollectionsCountSoon("on day 10, each of the six collections is worth three days' stages",
                                 IsWorthThreeDays(Alike::kSoon));
const Line kCollectionsCount("on day 30, each of the six collections is worth three days' stages",
                             IsWorthThreeDays(30));

struct Strength {
    double damage = 0, defense = 0, health = 0;  // of the whole team

    // Adds one fighter. Damage is per second: attacks with their speed and criticals, plus the
    // skill spread over its cool time. Criticals do not touch the skill, while the advantage over
    // the enemies' tribe multiplies both.
    void Add(const FoldedSpec& fighter, const ZO_Spec_Battle& spec, double advantage) {
        // The chance is capped at 1, as more than every hit cannot be critical. A chance of 0.5
        // with a critical damage of 2 doubles the average hit.
        const double critical = 1 + std::min(1.f, spec.criticleChance) * spec.criticleDamage;
        damage += advantage *
                  (fighter.attackPower * fighter.attackSpeed * critical + fighter.skillDamage / fighter.skillCoolTime);
        defense += fighter.defense;
        health += fighter.maxHealth;
    }
};

// Of those who are fighting now.
Strength StrengthOfTeam() {
    // The battle specs are worked out anew from the buffs on every call. ShareOf depends on it, as
    // it changes a buff and then measures again.
    ZO_BuffManager::UpdateSpecForBattle();
    ZO_BuffManager::UpdateSpecForMonsterBattle();
    Strength strength;
    const Team::Tribe enemies = ZO_GamePlay::TribeOfEnemies(ZO_GamePlay::curStageId());
    const ZO_Spec_Battle& spec = ZO_BuffManager::specHunterBattle;
    // The hunter has no advantage over any tribe, hence the 1.
    strength.Add(FoldHunter(*data_MonsterInfo::Find(ZO_Constants::HUNTER_ID), ZO_GamePlay::GetHunterLevelData(), spec),
                 spec, 1);
    for (const int id : Team::InStory()) {
        const data_MonsterInfo& row = *data_MonsterInfo::Find(id);
        // Monsters take their buffs from the spec of their role, not from the hunter's.
        const ZO_Spec_Battle& ofRole = ZO_BuffManager::GetSpecForMonsterBattle(row.teamRole);
        const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id);
        strength.Add(FoldMonster(row, ZO_GamePlay::GetLevelDataHunterMonster(id, row.rating, monster), ofRole, {}),
                     ofRole, ZO_Constants::GetAdvantageBonus(row.tribe, enemies, 0));
    }
    return strength;
}

// By day: the mean of its looks.
std::map<int, std::map<std::string, Mean>> sharesOfCollections;

// Takes one source away, and gives it back. Whatever suffers most decides.
template <class Bucket>
double ShareOf(Bucket& bucket) {
    // Measured with the source, then with an empty one in its place. If damage falls from 100 to
    // 80 and defense from 50 to 45 while health stays, the share is 0.2, from the damage.
    const Strength whole = StrengthOfTeam();
    const Bucket kept = std::exchange(bucket, Bucket{});
    const Strength rest = StrengthOfTeam();
    bucket = kept;
    // Called for its side effect: the specs must match the restored buff before the game goes on.
    StrengthOfTeam();
    return 1 - std::min({rest.damage / whole.damage, rest.defense / whole.defense, rest.health / whole.health});
}

const Habit kWeighsCollections("weighing", Habit::Grow, 0, [](Player& player) {
    // Weighs on days 3, 10 and 30 alone. Each look adds to that day's means.
    if (std::ranges::count(std::array{3, 10, 30}, player.Day()) == 0) return;
    auto& shares = sharesOfCollections[player.Day()];
    shares["album"].Add(ShareOf(ZO_BuffManager::deckCollectionBuf));
    shares["medals"].Add(ShareOf(ZO_BuffManager::buffMedal));
    shares["runes"].Add(ShareOf(ZO_BuffManager::buffRuneAbility));
    shares["laboratory"].Add(ShareOf(ZO_BuffManager::buffMonsterLab));
    shares["artifacts"].Add(ShareOf(ZO_BuffManager::buffArtifact));
    shares["costumes"].Add(ShareOf(ZO_BuffManager::buffCostumeAbility));
});

// Not due until a first day has been weighed. Each mean has to stay below one half, on each of the
// days.
const Line kNoneIsHalf("no collection is half of the team's damage, defense or health", [](const Player&) {
    Line::Verdict verdict{.isMet = true, .isDue = !sharesOfCollections.empty()};
    for (const auto& [day, shares] : sharesOfCollections) {
        verdict.figures += Format("{0}day {1}:", verdict.figures.empty() ? "" : "; ", day);
        for (const auto& [name, share] : shares) {
            verdict.isMet &= share.Value() < 0.5;
            verdict.figures += Format(" {0} {1:F0}%", name, 100 * share.Value());
        }
    }
    return verdict;
});

}  // namespace
