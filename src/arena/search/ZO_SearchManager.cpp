/*
 * Holds the rules of the searches: which monsters may go, when they are back and what they bring.
 * A change takes two steps: AddSearchData or RemoveSearchData alters the working copy
 * _adventureData and notes the job in jobInfo, then UpdateData repeats the jobs on the player's
 * data, pays and uploads. Init has to fill the copy before the first change. The static checks
 * read the player's data and need no Init.
 */
#include "arena/search/ZO_SearchManager.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "guidance/telemetry/ZO_Events.h"
#include "modes/adventure/Adventure.h"
#include "records/tables/GameData.h"
#include "ui/dialogs/PopupToast.h"

ZO_SearchManager ZO_GamePlay::searchManager;

// The comparison relies on the order of the ratings: S and whatever ranks above it may go.
static bool IsOfRegion(const data_AdventureLandInfo& land, const data_MonsterInfo& monster) {
    return monster.tribe == land.tribe && monster.rating >= data_MonsterInfo::Rating::S;
}

// The land's last stage has to be passed, not just reached: with endStage 10 it opens at progress
// 11.
bool ZO_SearchManager::IsOpen(const data_AdventureLandInfo& land) { return land.endStage < Adventure::Progress(); }

bool ZO_SearchManager::IsOver(const ZO_SearchData& search) {
    // Only the end is saved; the start is endTick less kDuration, the reverse of what
    // AddSearchData does.
    return ServerClock::Since(search.endTick - kDuration) >= kDuration;
}

bool ZO_SearchManager::IsAnybodyWaiting() {
    const std::vector<ZO_SearchData>& searches = ZO_PlayerData::gamePlayData.adventureData.searchDataList;
    // While searches are saved, only a finished one counts. The regions are looked through only
    // when there are none.
    if (!searches.empty()) return std::ranges::any_of(searches, IsOver);
    return std::ranges::any_of(Tables().adventureLandInfoList, [](const data_AdventureLandInfo& land) {
        return IsOpen(land) && std::ranges::any_of(Tables().monsterInfoList, [&](const data_MonsterInfo& monster) {
                   return IsOfRegion(land, monster) && IsStrongEnough(land, monster.monsterId);
               });
    });
}

bool ZO_SearchManager::IsStrongEnough(const data_AdventureLandInfo& land, int monsterId) {
    const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(monsterId);
    // Null means that the player does not own the monster, which counts as too weak.
    return monster && monster->GetBattleLevel() >= land.condition;
}

RewardList ZO_SearchManager::RewardsOf(const data_AdventureLandInfo& land, const std::vector<int>& party) {
    data_AdventureRewardInfo::SearchData bonus;
    // Levels are added up, so members at 20, 30 and 40 give 90. An id that is not in the inventory
    // adds nothing.
    for (const int id : party)
        if (const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id))
            bonus.totalLevel += float(monster->level);
    // Taken from the progress at the time of the call, so a claim can bring something other than
    // what was shown at the start.
    const int stage = data_AdventureRewardInfo::GetSearchStage(land, Adventure::Progress());
    const auto found = data_AdventureRewardInfo::CalculateReward(true, stage, 1, &bonus);
    constexpr float kRate = ZO_Constants::SEARCH_REWARD_RATE;
    // Amounts may have fractions. The screens show them through InWholePieces, while jobInfo.money
    // adds them up unrounded.
    return {{ItemType::RunePieceRed, 0, found.runePieceRed * kRate},
            {ItemType::RunePieceBlue, 0, found.runePieceBlue * kRate},
            {ItemType::RunePieceGreen, 0, found.runePieceGreen * kRate},
            {ItemType::RunePieceYellow, 0, found.runePieceYellow * kRate}};
}

void ZO_SearchManager::Init() {
    Reset();
    _adventureData = ZO_PlayerData::gamePlayData.adventureData;
}

bool ZO_SearchManager::CheckSearchingMonster(int monsterId) const {
    return std::ranges::any_of(_adventureData.searchDataList, [monsterId](const ZO_SearchData& search) {
        return std::ranges::count(search.monsters, monsterId) > 0;
    });
}

bool ZO_SearchManager::IsCandidate(const data_AdventureLandInfo& land, const data_MonsterInfo& monster) const {
    // A monster that is out on one search cannot join another, whichever region that is in.
    return IsOfRegion(land, monster) && !CheckSearchingMonster(monster.monsterId);
}

// Repeats the checks of the party page, because a party that is sent again comes straight from the
// last search without passing that page.
bool ZO_SearchManager::CanStart(const ZO_SearchData& search) const {
    const data_AdventureLandInfo* land = data_AdventureLandInfo::Find(search.landId);
    if (!land || !IsOpen(*land) || _adventureData.IsInSearchData(search.landId)) return false;
    // The set drops duplicates, so a party of 7, 7 and 9 shrinks to two, no longer matches its
    // list of three and is refused.
    const std::set<int> party(search.monsters.begin(), search.monsters.end());
    if (party.empty() || party.size() > kPartySize || party.size() != search.monsters.size()) return false;
    return std::ranges::all_of(party, [&](int id) {
        const data_MonsterInfo* monster = data_MonsterInfo::Find(id);
        return monster && IsCandidate(*land, *monster) && IsStrongEnough(*land, id);
    });
}

bool ZO_SearchManager::AddSearchData(ZO_SearchData search) {
    if (!CanStart(search)) return false;
    // Replaces whatever endTick the caller brought, such as the one of a party sent again.
    search.endTick = ServerClock::Now() + kDuration;
    // The copy has to come first, since the next line moves search away.
    _adventureData.searchDataList.push_back(search);
    jobInfo.addSearchDataList.push_back(std::move(search));
    return true;
}

bool ZO_SearchManager::RemoveSearchData(const data_AdventureLandInfo& land) {
    const ZO_SearchData* search = FindSearchData(land.regionId);
    if (!search || !IsOver(*search)) return false;
    // Has to come before the removal, after which search may point to nothing.
    SetSearchReward(land, *search);
    _adventureData.RemoveSearchData(land.regionId);
    jobInfo.removeSearchDataList.push_back(land.regionId);
    return true;
}

void ZO_SearchManager::SetSearchReward(const data_AdventureLandInfo& land, const ZO_SearchData& search) {
    jobInfo.clearedSearchData = search;
    jobInfo.rewards = RewardsOf(land, search.monsters);
    // Adds to what is there, including a fraction left by the last payment: 0.7 and a reward of
    // 2.6 make 3.3. The cleared party and the reward list hold only the latest claim.
    for (const data_RewardInfo& reward : jobInfo.rewards) jobInfo.money[reward.rewardType] += reward.amount;
}

void ZO_SearchManager::UpdateData() {
    // Takes the jobs out at once, so that no later call can apply them a second time, whichever
    // way this one ends.
    const JobInfo jobs = std::exchange(jobInfo, {});
    if (!ZO_PlayerData::CanEarn()) return;

    // Changes are tried on a copy: if a region to clear is missing, or one to fill is taken, the
    // return leaves searches and purse as they were. Clearing goes first, so a region that was
    // emptied and sent to again in one batch is free by then.
    ZO_AdventureData changed = ZO_PlayerData::gamePlayData.adventureData;
    for (const int regionId : jobs.removeSearchDataList)
        if (!changed.RemoveSearchData(regionId)) return;
    std::vector<int> added;
    for (const ZO_SearchData& search : jobs.addSearchDataList) {
        if (changed.IsInSearchData(search.landId)) return;
        changed.searchDataList.push_back(search);
        added.push_back(search.landId);
    }

    ZO_PlayerData::gamePlayData.adventureData = std::move(changed);
    std::map<std::string, int> addedMoney;
    for (const auto& [item, amount] : jobs.money) addedMoney[data_ItemType::FindVcKey(item)] = int(amount);
    Purse::Pay(jobs.money);
    // Keeps the fraction that whole pieces leave over, for the next claim: of 3.3 pieces 0.3 stay.
    for (const auto& [item, amount] : jobs.money) jobInfo.money[item] = amount - std::trunc(amount);
    // A failed upload takes nothing back: searches and pieces are one section, which goes with the next upload.
    const auto onUploaded = [added, cleared = jobs.removeSearchDataList, addedMoney](bool success) {
        if (success)
            CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeMission);
        else
            PopupToast::ShowAfterOthers(
                {.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_SearchDataFail"});
        // Reported whether the upload succeeded or not, since the change is kept either way.
        ZO_Events::ChangeSearch(added, cleared, addedMoney);
    };
    // Comes after searches and purse have both changed, so that one commit covers the two.
    ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::IsSent, onUploaded);
}
