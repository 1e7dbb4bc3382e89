// The tower and the adventure, the searches in its lands, and the advent that its pieces are saved for.
#include "arena/advent/PopupMonsterAdvent.h"
#include "arena/advent/ZO_MonsterAdventManager.h"
#include "arena/search/PopupSearchList.h"
#include "arena/search/ZO_SearchManager.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameController.h"
#include "hunter/runes/PopupRune.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "modes/adventure/Adventure.h"
#include "modes/tower/PopupTribeTower.h"
#include "modes/tower/Tower.h"
#include "records/tables/GameData.h"
#include "shop/store/ShopPurchase.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/modes/Errands.h"
#include "tools/player/modes/Outings.h"

namespace {

// One fight after the other, up to a defeat or the end of the player's patience.
void Climb(Player& player, Outings& outings, GameScenes scene, const std::string& lobby, int (*reached)(), int top) {
    // A keen player climbs for six minutes, another for three. The limit is only looked at after a
    // won fight, so a fight that has begun is played to its end and a visit can run over.
    const double until = player.Elapsed() + (player.IsKeen() ? 6 : 3) * kMinute;
    GameController::Instance().sceneController->RequestSceneChange(scene, 0.1f);
    for (;;) {
        // The goal is read before the fight, because the mode's own counter decides who won. From
        // floor 7 the goal is 8: if the counter then stands at 8 it was a win, if it still stands
        // at 7 a defeat.
        const int goal = reached() + 1;
        const double seconds = Errands::AwaitResult(player);
        const bool isWin = reached() == goal;
        outings.Count(player, goal, isWin, seconds);
        player.ledger.Book(outings.name);
        if (!isWin || goal == top) return Errands::GoHome(player, lobby);
        if (player.Elapsed() > until) return Errands::GoHome(player, lobby, "secondButton");
        // Leads into the next fight, whose goal is read afresh at the top of the loop.
        player.Do("press confirmButton");
    }
}

// The highest first.
std::vector<int> OwnedOfTribe(data_MonsterInfo::TribeType tribe) {
    std::vector<int> ids;
    for (const ZO_MonsterData& monster : ZO_PlayerData::monsterInventory.monsters)
        if (data_MonsterInfo::Find(monster.id)->tribe == tribe) ids.push_back(monster.id);
    // Sorted by battle level and then by id, so that equal levels come in a fixed order as well.
    std::ranges::sort(ids, std::greater(), [](int id) {
        return std::pair(ZO_PlayerData::monsterInventory.GetMonster(id)->GetBattleLevel(), id);
    });
    return ids;
}

std::vector<int> PartyOf(data_MonsterInfo::TribeType tribe) {
    std::vector<int> ids = OwnedOfTribe(tribe);
    // Rating goes first, and the stable sort keeps the order by battle level among monsters of one
    // rating. A plain sort would lose it.
    std::ranges::stable_sort(ids, std::greater(), [](int id) { return data_MonsterInfo::Find(id)->rating; });
    // The minimum matters: with fewer monsters than places, a bare resize would fill the party up
    // with id 0.
    ids.resize(std::min(ids.size(), Tower::kPartySize));
    return ids;
}

// What one week's visits add up to: level and floor are those of the last visit, the seconds are
// the sum of all of them.
struct WeekInTower {
    int level = 0, floor = 0;
    double seconds = 0;
    bool isStuck = false;  // the last fight was lost
};
std::map<int, WeekInTower> weeksInTower;  // by the number of the week

// Enters the highest level that the lobby recommends. False: not now. A sweep pays by the floor, so tickets wait for
// the top, or the week's last day.
bool EnterTower(Player& player, const Outings& outings) {
    const OpenScreen<PopupTribeTower> lobby(player, GameplayEventType::OpenTribeTower);
    const int floor = Tower::Record().floor;
    const bool isSunday = player.Day() % 7 == 0;
    // Days 7, 14, 21 and so on count as Sundays. On other days below the top, the tickets are not
    // touched.
    if ((Tower::IsAtTop() || isSunday) && Tower::Sweep(floor, Tower::Tickets())) player.ledger.Book("tower");
    // On floor 0 nobody asks for courage: a tower without a won floor is entered even shortly
    // after a defeat.
    if (Tower::IsAtTop() || (floor > 0 && !outings.Dares(player))) return false;
    // Climbs while the next level's recommended stage is within reach, and starts at 1 even if
    // that is beyond the player. The cap to the week's highest level comes afterwards.
    int level = 1;
    while (Tower::RecommendedStage(level + 1) <= player.Stage()) ++level;
    Tower::SetLevel(std::min(level, Tower::OfThisWeek()->maxLevel));
    // Toggling the present members takes them out, and toggling the new ones puts them in. The
    // loop walks a copy, since the list itself changes under it.
    for (const int id : std::vector(Tower::Record().mList)) Tower::ToggleMember(id);
    for (const int id : PartyOf(Tower::OfThisWeek()->tribeType)) Tower::ToggleMember(id);
    return lobby->needUpdate = Tower::Enter();
}

const Habit kClimbsTower("tower", Habit::Play, 60, [](Player& player) {
    if (!Tower::IsOpen()) return;
    // Asking for the outings marks the mode as open, so this has to stay behind the check above.
    Outings& outings = Outings::In("tower", player);
    if (!EnterTower(player, outings)) return;
    const ZO_TribeTowerData& record = Tower::Record();
    WeekInTower& week = weeksInTower[record.week];
    const double began = player.Elapsed();
    const int defeatsBefore = outings.defeats;
    Climb(
        player, outings, GameScenes::scTribe, "PopupTribeTower", [] { return Tower::Record().floor; },
        ZO_Constants::MAX_FLOOR_IN_TRIBE);
    // The record is a reference and shows the floor after the climb. Time adds up over the week:
    // 600 seconds from before and 300 now make 900. Defeats are compared with those before the
    // climb, so an earlier defeat does not leave the week stuck.
    week = {record.level, record.floor, week.seconds + player.Elapsed() - began, outings.defeats > defeatsBefore};
});

const Habit kGoesOnAdventure("adventure", Habit::Play, 60, [](Player& player) {
    if (!AnyOpenScreen::IsUnlocked(GameplayEventType::OpenAdventure)) return;
    Outings& outings = Outings::In("adventure", player);
    // Swept before the return below, so tickets are used even when the adventure is complete or
    // the player does not dare to fight.
    if (Adventure::Sweep(Adventure::Tickets())) player.ledger.Book("adventure");
    if (Adventure::IsComplete() || !outings.Dares(player)) return;
    Climb(player, outings, GameScenes::scAdventure, "PopupAdventure", Adventure::Progress,
          ZO_Constants::MAX_ADVENTURE_ID);
});

const Habit kSendsSearches("searches", Habit::Play, 2 * 60, [](Player& player) {
    const auto& lands = Tables().adventureLandInfoList;
    if (std::ranges::none_of(lands, ZO_SearchManager::IsOpen)) return;
    Outings& outings = Outings::In("searches", player);
    const OpenScreen<PopupSearchList> screen(player, PopupSearchList::Open);
    ZO_SearchManager& searches = ZO_GamePlay::searchManager;
    for (const data_AdventureLandInfo& land : lands) {
        // An earlier search is taken out first, so that its land can get a new one in the same
        // visit.
        if (searches.RemoveSearchData(land)) searches.UpdateData();
        std::vector<int> party = OwnedOfTribe(land.tribe);
        // Erasing keeps the order, so the cut below leaves the strongest of the suitable ones.
        std::erase_if(party, [&](int id) {
            return !searches.IsCandidate(land, *data_MonsterInfo::Find(id)) || !searches.IsStrongEnough(land, id);
        });
        party.resize(std::min(party.size(), ZO_SearchManager::kPartySize));
        if (!searches.AddSearchData({.landId = land.regionId, .monsters = party})) continue;
        searches.UpdateData();
        // A search that was sent counts as a win without any fighting time, which gives this mode
        // its first win and its highest land.
        outings.Count(player, land.regionId + 1, true, 0);
    }
});

// The day's cheap packs, for purple pieces that are ground out of the others when there are plenty.
const Habit kSavesForLegends("packs", Habit::Summon, 60, [](Player& player) {
    const auto kPieces = {ItemType::RunePieceRed, ItemType::RunePieceBlue, ItemType::RunePieceGreen,
                          ItemType::RunePieceYellow};
    for (const char* id : {"item_rune_02", "item_rune_01"}) {
        const data_ShopProductInfo& pack = *data_ShopProductInfo::FindByProductId(id);
        // Each of the four colours pays a quarter, rounded up. A price of 10 at a cost of 25 would
        // need 250 pieces, so 63 of each colour.
        const int share = int(std::ceil(pack.price * Tables().constData.runeImproveCost / double(kPieces.size())));
        const auto isPlenty = [share](ItemType piece) { return Purse::Owned(piece) >= share; };
        if (ShopPurchase::OfferOf(pack).state != ShopOffer::State::Open) continue;
        // Ends the whole visit: if the first open pack is out of reach, the other one is not
        // tried.
        if (!std::ranges::all_of(kPieces, isPlenty)) return;
        {
            const OpenScreen<PopupRune> screen(player, GameplayEventType::OpenRune);
            // Grinding comes before creating, which uses what it yields. The block closes the rune
            // screen before the purchase.
            for (const ItemType piece : kPieces) ZO_GamePlay::runeUpgradeManager.DoDecomposition({{piece, share}});
            ZO_GamePlay::runeUpgradeManager.DoCreate(int(pack.price));
        }
        player.ledger.Book("packs");
        Errands::Buy(player, id);
    }
});

// One of each: the essence for a second one would be missing for the next.
const Habit kCallsLegends("advent", Habit::Grow, 12 * 60, [](Player& player) {
    const auto canCome = [](const data_MonsterAdventInfo& legend) {
        return !ZO_PlayerData::monsterInventory.GetMonster(legend.id) && !ZO_MonsterAdventManager::FindLack(legend) &&
               ZO_MonsterAdventManager::MeetsCondition(legend);
    };
    // The first row in the table's order that can come, and one legend per visit.
    const data_MonsterAdventInfo* legend = FirstRow(Tables().monsterAdventInfoList, canCome);
    if (!legend || !AnyOpenScreen::IsUnlocked(GameplayEventType::OpenMonsterAdvent)) return;
    {
        const OpenScreen<PopupMonsterAdvent> screen(player, GameplayEventType::OpenMonsterAdvent, legend->id);
        screen->needUpdate = ZO_GamePlay::monsterAdventManager.DoAdvnetMonster(*legend);
    }
    // Asks the inventory itself, after the screen is closed, whether the monster is there.
    if (!ZO_PlayerData::monsterInventory.GetMonster(legend->id)) player.Fault("a legend was called and has not come");
    player.Note("a legend has come");
});

// With defeats, and all that comes between two fights. Of a week that was not over yet, the floors so far tell how long
// all of them take.
const Line kTowerTakesAnEvening("a week's tower takes an evening, at the recommended level", [](const Player&) {
    constexpr int kTop = ZO_Constants::MAX_FLOOR_IN_TRIBE;
    Line::Verdict verdict{.isMet = true, .isDue = !weeksInTower.empty()};
    for (const auto& [number, week] : weeksInTower) {
        // Half of the floors in 50 minutes make 100 for the whole tower, which is within the two
        // hours. Floor 0 counts as 1 to avoid a division by zero.
        const double all = week.seconds * kTop / std::max(1, week.floor);
        verdict.isMet &= all <= 2 * kHour && !week.isStuck;
        verdict.figures +=
            Format("\n        level {0}: {1} floors in {2}", week.level, week.floor, Duration(week.seconds));
        if (week.floor < kTop) verdict.figures += Format(", all in {0}", Duration(all));
        if (week.isStuck) verdict.figures += ", STUCK";
    }
    return verdict;
});

}  // namespace
