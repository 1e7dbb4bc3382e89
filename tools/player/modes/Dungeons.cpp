// The player tries each dungeon's next level, and sweeps the highest cleared ones with the tickets that are left.
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "foundation/app/GameController.h"
#include "modes/dungeon/Dungeon.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/modes/Errands.h"
#include "tools/player/modes/Outings.h"

namespace {

constexpr const char* kDungeonTickets = "item_item_01";

bool HasDungeonTicket(Player& player) { return Dungeon::Tickets() > 0 || Errands::Buy(player, kDungeonTickets); }

// Whether it is cleared.
bool TryNextDungeonLevel(Player& player, const data_DungeonInfo& dungeon) {
    Outings& outings = Outings::In(Format("{0} dungeon", NameOf(dungeon.type)), player);
    const int level = Dungeon::ClearedLevel(dungeon) + 1;
    if (!outings.Dares(player) || !Dungeon::CanEnter(dungeon, level) || !HasDungeonTicket(player)) return false;
    player.ledger.Book("waves");
    if (!Dungeon::PayEntry(dungeon, level)) {
        player.Fault("a dungeon takes no ticket");
        return false;
    }
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scDungeon, 0.1f);
    const double seconds = Errands::AwaitResult(player);
    const bool isWin = Dungeon::ClearedLevel(dungeon) >= level;
    outings.Count(player, level, isWin, seconds);
    player.ledger.Book("dungeons");
    Errands::GoHome(player, "PopupDungeonList");
    return isWin;
}

// A level pays several times what the one before it does, so the player goes on until one is too hard.
const Habit kFightsGuardians("dungeons", Habit::Play, 0, [](Player& player) {
    for (const data_DungeonInfo& dungeon : Tables().dungeonInfoList)
        while (TryNextDungeonLevel(player, dungeon)) player.ReturnToTheFight();
});

// Tickets are cheap, but the day's last pack stays in the shop for new levels.
const Habit kSweepsDungeons("sweeps", Habit::Play, 2 * 60, [](Player& player) {
    constexpr int kForNewLevels = 4;
    const auto& dungeons = Tables().dungeonInfoList;
    Errands::Buy(player, kDungeonTickets);
    const int each = (Dungeon::Tickets() - kForNewLevels) / int(dungeons.size());
    for (const data_DungeonInfo& dungeon : dungeons) {
        if (!Dungeon::Sweep(dungeon, Dungeon::ClearedLevel(dungeon), each)) continue;
        player.ledger.Book("dungeons");
        player.Gained();
        player.Wait(1);
    }
});

}  // namespace
