/*
 * Checks that searches don't overlap or pay twice, and that advents are staged at their price.
 * Searches in progress are read from the player's data, staged ones and advents from the jobs of
 * their managers. Only the check for repeated searches remembers anything from one call to the
 * next.
 */
#include "arena/advent/ZO_MonsterAdventManager.h"
#include "arena/search/ZO_SearchManager.h"
#include "backend/ZO_PlayerData.h"
#include "program/monkey/Invariant.h"

namespace {

const Invariant kSearchesAreApart("no region and no monster is on two searches", Invariant::Always, [] {
    const ZO_AdventureData& adventure = ZO_PlayerData::gamePlayData.adventureData;
    std::set<int> regions, monsters;
    bool areApart = true;
    for (const ZO_SearchData& search : adventure.searchDataList) {
        // The insert yields false for an id that is already there. One set of monsters serves all
        // searches, so a monster listed twice within one search fails, too.
        areApart &= regions.insert(search.landId).second;
        for (const int id : search.monsters) areApart &= monsters.insert(id).second;
    }
    return Invariant::Unless(areApart, ToJson(adventure));
});

const Invariant kSearchesPayOnce("a search that has paid never comes back", Invariant::Always, [] {
    using Searches = std::set<std::pair<int, Ticks>>;
    static Searches running, paid;
    Searches now;
    for (const ZO_SearchData& search : ZO_PlayerData::gamePlayData.adventureData.searchDataList)
        now.emplace(search.landId, search.endTick);
    // A search that was running and is gone counts as paid. The end tick is part of the key:
    // region 3 ending at tick 500 may not return, while region 3 ending at 900 is a new search.
    for (const auto& search : std::exchange(running, now))
        if (!now.contains(search)) paid.insert(search);
    const bool isBack = std::ranges::any_of(now, [](const auto& search) { return paid.contains(search); });
    return Invariant::Unless(!isBack, ToJson(ZO_PlayerData::gamePlayData.adventureData));
});

const Invariant kAdventsAreFair("the staged advents cost exactly their prices", Invariant::Always, [] {
    const AdventJobs& jobs = ZO_GamePlay::monsterAdventManager.jobInfo;
    Money due;
    // Three advents at a price of 50 make -150, as spending is staged with a minus.
    for (const JobItem& job : jobs.earnMonsterList)
        for (const auto& price : ZO_MonsterAdventManager::PricesOf(*data_MonsterAdventInfo::Find(job.itemId)))
            due[price.item] -= double(price.amount) * job.count;
    return Invariant::Unless(due == jobs.money, ToJson(jobs.earnMonsterList));
});

const Invariant kQuestsAreCommitted("no search or advent stays staged", Invariant::AtRest, [] {
    const SearchJobs& searches = ZO_GamePlay::searchManager.jobInfo;
    return Invariant::Unless(searches.money.empty() && searches.addSearchDataList.empty() &&
                                 ZO_GamePlay::monsterAdventManager.jobInfo.earnMonsterList.empty(),
                             "their screens are closed");
});

}  // namespace
