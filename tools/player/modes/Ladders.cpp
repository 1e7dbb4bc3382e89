// The tower and the adventure, and what the adventure's pieces are for: searches, runes and the advent.
#include "arena/advent/PopupMonsterAdvent.h"
#include "arena/advent/ZO_MonsterAdventManager.h"
#include "arena/search/PopupSearchList.h"
#include "arena/search/ZO_SearchManager.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/runes/PopupRune.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "modes/adventure/Adventure.h"
#include "modes/tower/Tower.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/modes/Errands.h"
#include "tools/player/modes/Outings.h"

namespace {

// One fight after the other, up to a defeat or the end of the player's patience.
void Climb(Player& player, Outings& outings, GameScenes scene, const std::string& lobby, int (*reached)(), int top) {
    const double until = player.Elapsed() + (player.IsKeen() ? 6 : 3) * kMinute;
    GameController::Instance().sceneController->RequestSceneChange(scene, 0.1f);
    for (;;) {
        const int goal = reached() + 1;
        const double seconds = Errands::AwaitResult(player);
        const bool isWin = reached() == goal;
        outings.Count(player, goal, isWin, seconds);
        player.ledger.Book(outings.name);
        if (!isWin || goal == top) return Errands::GoHome(player, lobby);
        if (player.Elapsed() > until) return Errands::GoHome(player, lobby, "secondButton");
        player.Do("press confirmButton");
    }
}

// The highest first.
std::vector<int> OwnedOfTribe(data_MonsterInfo::TribeType tribe) {
    std::vector<int> ids;
    for (const ZO_MonsterData& monster : ZO_PlayerData::monsterInventory.monsters)
        if (data_MonsterInfo::Find(monster.id)->tribe == tribe) ids.push_back(monster.id);
    std::ranges::sort(ids, std::greater(), [](int id) {
        return std::pair(ZO_PlayerData::monsterInventory.GetMonster(id)->GetBattleLevel(), id);
    });
    return ids;
}

// At the highest level that the lobby recommends.
void PrepareTower() {
    int level = 1;
    while (Tower::RecommendedStage(level + 1) <= ZO_PlayerData::gamePlayData.clearStageId) ++level;
    Tower::SetLevel(std::min(level, Tower::OfThisWeek()->maxLevel));
    for (const int id : std::vector(Tower::Record().mList)) Tower::ToggleMember(id);
    for (const int id : OwnedOfTribe(Tower::OfThisWeek()->tribeType)) Tower::ToggleMember(id);
}

const Habit kClimbsTower("tower", Habit::Play, 60, [](Player& player) {
    if (!Tower::IsOpen()) return;
    Outings& outings = Outings::In("tower", player);
    if (!Errands::OpenScreen(player, GameplayEventType::OpenTribeTower, "PopupTribeTower")) return;
    const int floor = Tower::Record().floor;
    if (Tower::Sweep(floor, Tower::Tickets())) player.ledger.Book("tower");
    if (Tower::IsAtTop() || (floor > 0 && !outings.Dares(player))) return;
    PrepareTower();
    if (!Tower::Enter()) return player.Fault("the tower is open and lets nobody in");
    player.ReturnToTheFight();
    Climb(
        player, outings, GameScenes::scTribe, "PopupTribeTower", [] { return Tower::Record().floor; },
        ZO_Constants::MAX_FLOOR_IN_TRIBE);
});

const Habit kGoesOnAdventure("adventure", Habit::Play, 60, [](Player& player) {
    if (!Errands::IsOpen(GameplayEventType::OpenAdventure)) return;
    Outings& outings = Outings::In("adventure", player);
    if (Adventure::Sweep(Adventure::Tickets())) player.ledger.Book("adventure");
    if (Adventure::IsComplete() || !outings.Dares(player)) return;
    Errands::TakeTeamAlong(player, ZO_Deck::Type::Adventure1);
    Climb(player, outings, GameScenes::scAdventure, "PopupAdventure", Adventure::Progress,
          ZO_Constants::MAX_ADVENTURE_ID);
});

const Habit kSendsSearches("searches", Habit::Play, 2 * 60, [](Player& player) {
    const auto& lands = Tables().adventureLandInfoList;
    if (std::ranges::none_of(lands, ZO_SearchManager::IsOpen)) return;
    Outings& outings = Outings::In("searches", player);
    PopupSearchList::Open();
    auto* screen = static_cast<PopupSearchList*>(Errands::AwaitDialog(player, "PopupSearchList"));
    if (!screen) return;
    ZO_SearchManager& searches = ZO_GamePlay::searchManager;
    for (const data_AdventureLandInfo& land : lands) {
        screen->needUpdate |= searches.RemoveSearchData(land);
        std::vector<int> party = OwnedOfTribe(land.tribe);
        std::erase_if(party, [&](int id) {
            return !searches.IsCandidate(land, *data_MonsterInfo::Find(id)) || !searches.IsStrongEnough(land, id);
        });
        party.resize(std::min(party.size(), ZO_SearchManager::kPartySize));
        if (!searches.AddSearchData({.landId = land.regionId, .monsters = party})) continue;
        screen->needUpdate = true;
        outings.Count(player, land.regionId + 1, true, 0);
    }
    player.ReturnToTheFight();
});

// What the plain runes can't use before the prime one has grown is ground into purple pieces.
const Habit kCarvesRunes("runes", Habit::Grow, 2 * 60, [](Player& player) {
    if (!Errands::IsOpen(GameplayEventType::OpenRune)) return;
    auto* screen = static_cast<PopupRune*>(Errands::OpenScreen(player, GameplayEventType::OpenRune, "PopupRune"));
    if (!screen) return;
    Zo_RuneUpgradeManager& runes = ZO_GamePlay::runeUpgradeManager;
    if (runes.CheckUpgradePossible(*runes.GetCurPrimeRuneInfo())) {
        for (const ItemType piece :
             {ItemType::RunePieceRed, ItemType::RunePieceBlue, ItemType::RunePieceGreen, ItemType::RunePieceYellow})
            if (const int spare = int(Staging::Balance(piece) / 2)) runes.DoDecomposition({{piece, spare}});
    }
    runes.DoCreate(int(Staging::Owned(ItemType::RunePowder) / Tables().constData.runeImproveCost));
    for (const data_RuneInfo& rune : Tables().runeInfoList) runes.DoEnchant(rune);
    screen->needUpdateHunterData = !runes.jobInfo.spendMoneyDic.empty();
    player.ReturnToTheFight();
});

const Habit kCallsLegends("advent", Habit::Grow, 12 * 60, [](Player& player) {
    const auto canCome = [](const data_MonsterAdventInfo& legend) {
        return ZO_MonsterAdventManager::CanAfford(legend) && ZO_MonsterAdventManager::MeetsCondition(legend);
    };
    const data_MonsterAdventInfo* legend = FirstRow(Tables().monsterAdventInfoList, canCome);
    if (!legend || !Errands::IsOpen(GameplayEventType::OpenMonsterAdvent)) return;
    auto* screen = static_cast<PopupMonsterAdvent*>(
        Errands::OpenScreen(player, GameplayEventType::OpenMonsterAdvent, "PopupMonsterAdvent", legend->id));
    if (screen) screen->needUpdate = ZO_GamePlay::monsterAdventManager.DoAdvnetMonster(*legend);
    player.ReturnToTheFight();
    if (!ZO_PlayerData::monsterInventory.GetMonster(legend->id)) player.Fault("a legend was called and has not come");
    player.Note("a legend has come");
});

}  // namespace
