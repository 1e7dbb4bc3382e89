// Whether the residents are fit company. After a day's battle with the world boss the player reads the rankings, and
// holds score and team beside those of the residents who have come about as far.
#include "tools/player/modes/Residents.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GameData.h"
#include "records/WorldBossDamageCalculator.h"
#include "services/Services.h"
#include "tools/player/Line.h"
#include "tools/player/modes/Outings.h"

namespace {

// The player's figures over the middle ones of the neighbours.
struct Comparison {
    int neighbours = 0;
    double damage = 0, levels = 0;
};
std::vector<Comparison> comparisons;

// By player.
std::map<std::string, int> ReadWholeBoard(Player& player, const std::string& key) {
    constexpr int kPage = 100;
    std::map<std::string, int> values;
    for (size_t start = 0; values.size() == start; start += kPage) {
        const auto page = std::make_shared<std::optional<ZO_GameData::Entries>>();
        Services::Get().backend->GetLeaderboard(
            key, int(start), kPage, [page](const ZO_GameData::Entries& entries) { *page = entries; }, nullptr);
        if (!player.Await([&] { return page->has_value(); })) break;
        for (const LeaderboardEntry& entry : **page) values[entry.playerId] = entry.value;
    }
    return values;
}

double MiddleOf(std::vector<double> values) {
    std::ranges::sort(values);
    return values.empty() ? 0 : values[values.size() / 2];
}

// The day's boss and its strengths move a score by a factor of three either way, and a fifth of the stage by two.
const Line kResidentsAreCompany("the residents' stages and scores lie around the player's", [](const Player& player) {
    const bool hasDuelled = Outings::All().contains("duel");  // duels open after the world boss
    if (comparisons.empty() || !hasDuelled) return Line::NotDue();
    const auto [fewest, most] = std::ranges::minmax(comparisons, {}, &Comparison::neighbours);
    const auto [weakest, strongest] = std::ranges::minmax(comparisons, {}, &Comparison::damage);
    const auto [lowest, highest] = std::ranges::minmax(comparisons, {}, &Comparison::levels);
    const Outings& duels = Outings::All().at("duel");
    const double won = double(duels.wins) / std::max(1, duels.wins + duels.defeats);
    const bool hasClimbed = player.Day() >= 20;  // a newcomer starts below their equals, and wins until there
    const bool isMet = fewest.neighbours >= 5 && weakest.damage > 1.0 / 6 && strongest.damage < 6 &&
                       lowest.levels > 0.6 && highest.levels < 1.6 && won > 0.3 && (won < 0.9 || !hasClimbed);
    return Line::Verdict{
        isMet, Format("{0} to {1} within a fifth of the stage; the player has {2:N1} to {3:N1} times their damage and "
                      "{4:N1} to {5:N1} times their levels, and wins {6:N0}% of the duels",
                      fewest.neighbours, most.neighbours, weakest.damage, strongest.damage, lowest.levels,
                      highest.levels, 100 * won)};
});

}  // namespace

int Residents::LevelsOf(const ZO_PvpPlayerData& team) {
    int levels = team.hunterData.lvAttack;
    for (const ZO_PvpDeckItem& monster : team.deckList) levels += monster.level;
    return levels;
}

const ZO_PvpPlayerData* Residents::FetchTeam(Player& player, const std::string& playerId) {
    ZO_GameData::GetPvpPlayerData(playerId, [](const ZO_PvpPlayerData*) {});
    player.Await([&] { return ZO_GameData::GetPvpPlayerData(playerId); });
    return ZO_GameData::GetPvpPlayerData(playerId);
}

void Residents::Compare(Player& player) {
    const std::string bossBoard = ZO_BattleDataManager::GetRecordKey();
    const std::map<std::string, int> scores = ReadWholeBoard(player, bossBoard);
    std::vector<double> levels;
    std::multimap<int, double> scorers;  // by how many stages they are off
    for (const auto& [id, stage] : ReadWholeBoard(player, ZO_PlayerData::GetStatisticsKey_Stage())) {
        if (id == ZO_PlayerData::playerId || std::abs(stage - player.Stage()) > player.Stage() / 5) continue;
        if (const ZO_PvpPlayerData* team = FetchTeam(player, id)) levels.push_back(LevelsOf(*team));
        if (scores.contains(id))
            scorers.emplace(std::abs(stage - player.Stage()),
                            WorldBossDamageCalculator::StaticsToDamage(scores.at(id)));
    }
    constexpr size_t kNearest = 5;  // a few hundred stages double the damage
    std::vector<double> damages;
    for (const auto& [distance, score] : scorers)
        if (damages.size() < kNearest) damages.push_back(score);
    const double damage = WorldBossDamageCalculator::StaticsToDamage(ZO_PlayerData::GetStatistics(bossBoard));
    const ZO_PvpPlayerData own = ZO_PlayerData::MakePvpPlayerData();
    comparisons.push_back({int(levels.size()), damage / MiddleOf(damages), LevelsOf(own) / MiddleOf(levels)});
    std::string team = Format("hunter Lv.{0}", own.hunterData.lvAttack);
    for (const ZO_PvpDeckItem& monster : own.deckList) team += Format(", {0} Lv.{1}", monster.id, monster.level);
    player.Note(Format("damage {0:N0}, {1:N2} times the neighbours'; {2}", damage, comparisons.back().damage, team));
}
