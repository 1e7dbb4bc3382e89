// The day's battle with the world boss, and a handful of duels.
#include "arena/duel/Duel.h"
#include "arena/worldboss/ZO_BattleDataManager.h"
#include "arena/worldboss/lobby/PopupWorldBossInfo.h"
#include "arena/worldboss/skills/WorldBossSkill.h"
#include "arena/worldboss/skills/WorldBossSkillController.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/WorldBossDamageCalculator.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/modes/Errands.h"
#include "tools/player/modes/Outings.h"

namespace {

void UseBossSkills() {
    if (const auto* skills = World::FindComponent<WorldBossSkillController>())
        for (WorldBossSkill* button : skills->_buttons) button->OnClickItem();
}

// Only the free battle. It can't be won: it counts when it has brought a score.
const Habit kFightsWorldBoss("world boss", Habit::Play, 60, [](Player& player) {
    using Boss = ZO_BattleDataManager;
    if (!Errands::IsOpen(GameplayEventType::OpenWorldBoss)) return;
    Outings& outings = Outings::In("world boss", player);
    Errands::TakeTeamAlong(player, ZO_Deck::Type::WorldBoss1);
    auto* lobby = static_cast<PopupWorldBossInfo*>(
        Errands::OpenScreen(player, GameplayEventType::OpenWorldBoss, "PopupWorldBossInfo"));
    if (!lobby) return;
    for (const data_WorldBossSkillInfo& skill : Tables().worldBossSkillInfoList)
        while (ZO_GamePlay::battleDataManager.DoEnchantSkill(skill.id)) lobby->_needUpdate = true;
    if (Boss::IsPayment() || Boss::CheckBattle(Boss::TodaysDifficult()) != Boss::Refusal::None) return;
    if (!player.Do("press ButtonBattle; press acceptButton")) return;
    const double seconds = Errands::AwaitResult(player, UseBossSkills);
    Errands::GoHome(player, "PopupWorldBossInfo", "ButtonClose");
    const double damage =
        WorldBossDamageCalculator::StaticsToDamage(ZO_PlayerData::GetStatistics(Boss::GetRecordKey()));
    outings.Count(player, int(Boss::TodaysDifficult()), damage > 0, seconds);
    player.Note(Format("damage {0}", damage));
});

int LevelsOf(const ZO_PvpPlayerData& team) {
    int levels = team.hunterData.lvAttack;
    for (const ZO_PvpDeckItem& monster : team.deckList) levels += monster.level;
    return levels;
}

// Of the next few in the ranking, the one whose levels are nearest to the player's.
std::optional<std::string> ChooseOpponent(Player& player) {
    constexpr int kLookedAt = 3;  // above and below
    const std::vector<LeaderboardEntry> board = ZO_GameData::GetLeaderBoard(GlobalStrings::KEY_STATISTICS_PVP);
    const LeaderboardEntry* mine = FindFirst(board, &LeaderboardEntry::playerId, ZO_PlayerData::playerId);
    std::vector<std::string> rivals;
    for (const LeaderboardEntry& entry : board) {
        if (!mine || &entry == mine || std::abs(entry.position - mine->position) > kLookedAt) continue;
        ZO_GameData::GetPvpPlayerData(entry.playerId, [](const ZO_PvpPlayerData*) {});
        if (player.Await([&] { return ZO_GameData::GetPvpPlayerData(entry.playerId); }))
            rivals.push_back(entry.playerId);
    }
    if (rivals.empty()) return {};
    const int own = LevelsOf(ZO_PlayerData::MakePvpPlayerData());
    return std::ranges::min(rivals, {}, [own](const std::string& id) {
        return std::abs(LevelsOf(*ZO_GameData::GetPvpPlayerData(id)) - own);
    });
}

const Habit kDuels("duels", Habit::Play, 4 * 60, [](Player& player) {
    constexpr int kDuelsAtOnce = 3;
    if (!Errands::IsOpen(GameplayEventType::OpenPvp)) return;
    Outings& outings = Outings::In("duel", player);
    if (outings.wins == 0 && ZO_PlayerData::GetWalletMoney("PT") < 1) Errands::Buy(player, "item_item_03");
    for (int duel = 0; duel < kDuelsAtOnce && ZO_PlayerData::GetWalletMoney("PT") >= 1; ++duel) {
        Errands::TakeTeamAlong(player, ZO_Deck::Type::PVP1);
        if (!Errands::OpenScreen(player, GameplayEventType::OpenPvp, "PopupPvpLobby")) return;
        player.Wait(1);
        const std::optional<std::string> opponent = ChooseOpponent(player);
        if (!opponent) return player.Fault("the duel's lobby offers nobody");
        const int before = Duel::Points();
        const ZO_PvpPlayerData team = *ZO_GameData::GetPvpPlayerData(*opponent);
        player.Note(Format("levels {0} against {1}", LevelsOf(ZO_PlayerData::MakePvpPlayerData()), LevelsOf(team)));
        player.ledger.Book("waves");
        Duel::Challenge(*opponent, team);
        const double seconds = Errands::AwaitResult(player);
        player.ledger.Book("duels");
        Errands::GoHome(player, "PopupPvpLobby");
        outings.Count(player, Duel::Points(), Duel::Points() > before, seconds);
    }
});

}  // namespace
