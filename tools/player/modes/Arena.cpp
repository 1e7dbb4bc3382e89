// The day's battle with the world boss, and a handful of duels.
#include "arena/duel/Duel.h"
#include "arena/duel/PopupPvpLobby.h"
#include "arena/worldboss/ZO_BattleDataManager.h"
#include "arena/worldboss/lobby/PopupWorldBossInfo.h"
#include "arena/worldboss/skills/WorldBossSkill.h"
#include "arena/worldboss/skills/WorldBossSkillController.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/modes/Errands.h"
#include "tools/player/modes/Outings.h"
#include "tools/player/modes/Residents.h"

namespace {

// Presses every button that the controller holds, and does nothing while there is no controller.
// AwaitResult gets it to use during the battle.
void UseBossSkills() {
    if (const auto* skills = World::FindComponent<WorldBossSkillController>())
        for (WorldBossSkill* button : skills->_buttons) button->OnClickItem();
}

// Only the free battle. It can't be won: it counts when it has brought a score.
const Habit kFightsWorldBoss("world boss", Habit::Play, 60, [](Player& player) {
    using Boss = ZO_BattleDataManager;
    if (!AnyOpenScreen::IsUnlocked(GameplayEventType::OpenWorldBoss)) return;
    Outings& outings = Outings::In("world boss", player);
    const OpenScreen<PopupWorldBossInfo> lobby(player, GameplayEventType::OpenWorldBoss);
    for (const data_WorldBossSkillInfo& skill : Tables().worldBossSkillInfoList)
        while (ZO_GamePlay::battleDataManager.DoEnchantSkill(skill.id)) lobby->_needUpdate = true;
    // The skills have been raised by now, so they grow even when no free battle is waiting.
    if (!Boss::IsFreeBattleWaiting()) return;
    if (!player.Do("press ButtonBattle; press acceptButton")) return;
    const double seconds = Errands::AwaitResult(player, UseBossSkills);
    Errands::GoHome(player, "PopupWorldBossInfo", "ButtonClose");
    // Read after the way home and before the count, since any score above zero makes the battle
    // count as a success.
    const bool hasScored = ZO_PlayerData::GetStatistics(Boss::GetRecordKey()) > 0;
    outings.Count(player, int(Boss::TodaysDifficult()), hasScored, seconds);
    Residents::Compare(player);
});

// Of the next few in the ranking, the one whose levels are nearest to the player's.
std::optional<std::string> ChooseOpponent(Player& player) {
    constexpr int kLookedAt = 3;  // above and below
    const std::vector<LeaderboardEntry> board = ZO_GameData::GetLeaderBoard(GlobalStrings::KEY_STATISTICS_PVP);
    const LeaderboardEntry* mine = FindFirst(board, &LeaderboardEntry::playerId, ZO_PlayerData::playerId);
    std::vector<std::string> rivals;
    for (const LeaderboardEntry& entry : board) {
        // From position 10, those from 7 to 13 are looked at. If the player isn't on the board,
        // everyone is skipped and the answer is empty.
        if (!mine || &entry == mine || std::abs(entry.position - mine->position) > kLookedAt) continue;
        // Whoever's team can't be fetched is left out, because the choice below follows the
        // pointer to each rival's team unchecked.
        if (Residents::FetchTeam(player, entry.playerId)) rivals.push_back(entry.playerId);
    }
    if (rivals.empty()) return {};
    const int own = Residents::LevelsOf(ZO_PlayerData::MakePvpPlayerData());
    // With 120 levels of one's own, rivals with 100, 130 and 150 are 20, 10 and 30 away, so the
    // second is chosen. Of equals, the one earlier on the board wins.
    return std::ranges::min(rivals, {}, [own](const std::string& id) {
        return std::abs(Residents::LevelsOf(*ZO_GameData::GetPvpPlayerData(id)) - own);
    });
}

const Habit kDuels("duels", Habit::Play, 4 * 60, [](Player& player) {
    constexpr int kDuelsAtOnce = 3;
    if (!AnyOpenScreen::IsUnlocked(GameplayEventType::OpenPvp)) return;
    Outings& outings = Outings::In("duel", player);
    // Until a duel has been won, an empty PT wallet is filled by a purchase; after that, the
    // player makes do with what is there.
    if (outings.wins == 0 && ZO_PlayerData::GetWalletMoney("PT") < 1) Errands::Buy(player, "item_item_03");
    // The wallet is read before each duel, so the round ends early when PT runs out.
    for (int duel = 0; duel < kDuelsAtOnce && ZO_PlayerData::GetWalletMoney("PT") >= 1; ++duel) {
        const OpenScreen<PopupPvpLobby> lobby(player, GameplayEventType::OpenPvp);
        player.Wait(1);
        const std::optional<std::string> opponent = ChooseOpponent(player);
        if (!opponent) return player.Fault("the duel's lobby offers nobody");
        // Kept from before the challenge, as the win is told by the points: more than before is a
        // win, the same or fewer is not.
        const int before = Duel::Points();
        const ZO_PvpPlayerData team = *ZO_GameData::GetPvpPlayerData(*opponent);
        player.Note(Format("levels {0} against {1}", Residents::LevelsOf(ZO_PlayerData::MakePvpPlayerData()),
                           Residents::LevelsOf(team)));
        // Booked once before the challenge and once after the result, so that the duel's share
        // stays apart from what came before it.
        player.ledger.Book("waves");
        Duel::Challenge(*opponent, team);
        const double seconds = Errands::AwaitResult(player);
        player.ledger.Book("duels");
        Errands::GoHome(player, "PopupPvpLobby");
        outings.Count(player, Duel::Points(), Duel::Points() > before, seconds);
    }
});

}  // namespace
