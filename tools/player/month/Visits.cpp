// What a day brings: something new, and a welcome that is soon over.
#include <algorithm>

#include "arena/search/ZO_SearchManager.h"
#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "events/hub/EventEntries.h"
#include "guidance/missions/ZO_MissionController.h"
#include "modes/adventure/Adventure.h"
#include "modes/tower/Tower.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "records/tables/GameData.h"
#include "shop/passes/Zo_BattlePassManager.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"
#include "tools/player/modes/Outings.h"

namespace {

// By what it is.
std::map<std::string, int> dayOfFirstTime;

// The first day stays: try_emplace leaves an existing entry alone and reports whether it has added
// one, so the habit below can come by here as often as it likes and each thing gets a single note.
// Two things under the same text count as one.
void NoteFirstTime(Player& player, const std::string& what) {
    if (dayOfFirstTime.try_emplace(what, player.Day()).second) player.Note("for the first time: " + what);
}

const Habit kTriesThings("trying", Habit::Grow, 0, [](Player& player) {
    // Earning something isn't news yet: it counts from the day on which some of it is spent.
    for (const auto& [item, sources] : player.ledger.Accounts())
        if (player.ledger.Spending(item) > 0) NoteFirstTime(player, std::string(NameOf(item)));
    for (const auto& [name, mode] : Outings::All())
        if (mode.firstWin) NoteFirstTime(player, name);
    if (Tower::IsOpen() && Tower::Record().floor > 0)  // each week another tribe, for a team of that tribe
        NoteFirstTime(player, Format("tower of {0}", NameOf(Tower::OfThisWeek()->tribeType)));
    for (const data_AdventureLandInfo& land : Tables().adventureLandInfoList)  // won, so others can search it
        if (ZO_SearchManager::IsOpen(land)) NoteFirstTime(player, Format("searches in land {0}", land.regionId + 1));
    for (const data_SkillInfo& skill : Tables().skillInfoList)
        if (ZO_PlayerData::hunterData.GetSkillLevel(skill.id) > 0) NoteFirstTime(player, skill.skillRes);
    // These go by the name of what they bring, so a second node with the same passive is nothing
    // new.
    for (const data_monsterLapInfo& node : Tables().monsterLapInfoList)
        if (ZO_PlayerData::laboratoryData.FindByMonsterLab(node.id))
            NoteFirstTime(player, std::string(NameOf(node.passive)));
    if (ZO_BattleDataManager::TodaysDifficult() == ZO_BattleDataManager::Difficult::Elite)
        NoteFirstTime(player, "elite boss");
    for (const ZO_MonsterData& monster : ZO_PlayerData::monsterInventory.monsters)
        if (data_MonsterAdventInfo::Find(monster.id)) NoteFirstTime(player, Format("legend {0}", monster.id));
});

// Zero means not yet, for both.
struct Research {
    int opened = 0, tried = 0;  // days
};
std::map<int, Research> researches;

// Looking a node up adds it to the map even while it is locked, with both days at zero. The habit
// below goes through this map alone, so it relies on this one to have filled it.
const Habit kSeesResearches("researches", Habit::Claim, 0, [](Player& player) {
    for (const data_monsterLapInfo& node : Tables().monsterLapInfoList)
        if (int& opened = researches[node.id].opened;
            !opened && ZO_LaboratoryManager::LockOf(node) == ZO_LaboratoryManager::Lock::None)
            opened = player.Day();
});
// The first day on which the research is found stays, as later looks skip what has been tried.
const Habit kHasTriedResearches("researches", Habit::Leave, 0, [](Player& player) {
    for (auto& [id, research] : researches)
        if (!research.tried && ZO_PlayerData::laboratoryData.FindByMonsterLab(id)) research.tried = player.Day();
});

// In the first days a dozen open within hours, and points are few.
const Line kResearchesAtOnce("a research can be tried on the day that it opens", [](const Player&) {
    constexpr int kFirstDays = 5;
    Line::Verdict verdict{.isMet = true, .isDue = false};
    // Nodes that are still locked have zero as their day and are skipped together with the early
    // ones. Until one opens on day 6 or later, there is nothing to judge.
    for (const auto& [id, research] : researches) {
        if (research.opened <= kFirstDays) continue;
        verdict.isDue = true;
        // Opened and tried on day 8 is fine; opened on day 8 and tried on day 10 is not, nor is
        // one still untried, which the figures show as day 0. The day of trying can be the earlier
        // one, when a node opens and is used between two looks at the locks.
        const bool isAtOnce = research.tried && research.tried <= research.opened;
        verdict.isMet &= isAtOnce;
        verdict.figures += Format("{0}{1} on day {2}", verdict.figures.empty() ? "" : ", ", id, research.opened);
        if (!isAtOnce) verdict.figures += Format(", tried on day {0}", research.tried);
    }
    return verdict;
});

// A menu or a land that opens, and whatever is used for the first time.
std::set<int> DaysWithNews(const Player& player) {
    // The two ends aren't news. They make the days before the first news count, and those from the
    // last news until today. The set sorts the days and drops doubles, which the line below needs.
    std::set<int> days{0, player.Day() + 1};
    // A stage of zero is there from the start, so it is no news. One that is yet to be reached has
    // no day to ask for.
    for (const data_BottomHudItemInfo& entry : Tables().bottomHudItemInfoList)
        if (entry.condition > 0 && entry.condition <= player.Stage())
            days.insert(player.progress.When(entry.condition)->Day());
    for (const data_LandInfo& land : Tables().landInfoList)
        if (land.mapType == data_LandInfo::type::Land && land.startStage > 0 && land.startStage <= player.Stage())
            days.insert(player.progress.When(land.startStage)->Day());
    for (const auto& [what, day] : dayOfFirstTime) days.insert(day);
    return days;
}

const Line kAlwaysNew("never four days without something that opens or is used for the first time",
                      [](const Player& player) {
                          if (player.Day() < 5) return Line::NotDue();
                          int longest = 0, lastDay = 0;
                          // With news on days 1, 2 and 6, and today day 8, the set is 0, 1, 2, 6,
                          // 9. The longest gap is 6 - 2 - 1 = 3 days, until day 5, and the line is
                          // met. Of equal gaps, the first is named.
                          for (int before = 0; const int day : DaysWithNews(player)) {
                              if (day - before - 1 > longest) longest = day - before - 1, lastDay = day - 1;
                              before = day;
                          }
                          return Line::Verdict{longest < 4, Format("{0} at most, until day {1}", longest, lastDay)};
                      });

const Line kAllModesOpen("every menu and mode opens within the month", [](const Player& player) {
    if (player.Day() < 30) return Line::NotDue();
    std::string closed;
    for (const data_BottomHudItemInfo& entry : Tables().bottomHudItemInfoList)
        if (entry.condition > player.Stage())
            closed += Format("; {0} opens at stage {1}", NameOf(entry.eventType), entry.condition);
    const auto& lands = Tables().adventureLandInfoList;
    // One land that can be searched is enough here, unlike the menus above, which must all be
    // open.
    if (std::ranges::none_of(lands, ZO_SearchManager::IsOpen))
        closed += Format("; searches open after {0} areas of the adventure", lands.front().endStage + 1);
    return Line::Verdict{closed.empty(),
                         Format("{0} areas of the adventure are won{1}", Adventure::Progress(), closed)};
});

// The morning of somebody who collects at no other time: a tap for what the time away has brought, one for each gift,
// as its reward leads on to the next, and one for the way out. The day's stamps open by themselves.
std::set<std::string> giftsSinceMorning;
std::map<int, int> tapsOfMorning;  // by day

// The first call on a day is the morning: it counts the taps and empties the set. Later calls on
// that day just add what they see, which then counts on the next morning, even if it has been
// collected meanwhile. The set holds names, so ten mails are one gift.
void SeeGifts(Player& player) {
    using Kind = data_MissionInfo::IsDaily;
    const bool isMorning = !tapsOfMorning.contains(player.Day());
    const auto see = [](const std::string& gift, bool isThere) {
        if (isThere) giftsSinceMorning.insert(gift);
    };
    for (const EventEntries::Functions& event : EventEntries::All())
        if (event.news == EventEntries::News::Gift && event.eventType != data_EventInfo::Type::ThreeMeals)
            see(std::string(NameOf(event.eventType)), event.canReceive());  // breakfast is at nine, and no meal keeps
    see("mail", !ZO_PlayerData::mailBox.mailList.empty());
    const ZO_MissionData& missions = ZO_PlayerData::missionData;
    // Daily missions seen later in the day aren't kept for the next morning, but those of the
    // season are.
    see("missions", ZO_MissionController::CanReceiveAnything(missions, Kind::Season) ||
                        (isMorning && ZO_MissionController::CanReceiveAnything(missions, Kind::Daily)));
    see("passes", Zo_BattlePassManager::CanClaimAny(ZO_PlayerData::battlePassData));
    if (!isMorning) return;

    std::string gifts;
    for (const std::string& gift : giftsSinceMorning) gifts += " " + gift;
    // Eight gifts make ten taps, the most that the line below allows.
    const int taps = 1 + int(giftsSinceMorning.size()) + 1;
    player.Note(Format("gifts that wait:{0}; {1} taps", gifts, taps));
    // This entry also marks the morning as over for the calls that follow today.
    tapsOfMorning[player.Day()] = taps;
    giftsSinceMorning.clear();
}

// The day's first call must come while the gifts still wait, or the morning counts too few.
const Habit kSeesGifts("arriving", Habit::Claim, 0, SeeGifts);
const Habit kLeavesGifts("arriving", Habit::Leave, 0, SeeGifts);

const Line kShortWelcome("a daily visit is claimed in ten taps", [](const Player&) {
    constexpr int kMostTaps = 10;
    int most = 0, worstDay = 0;
    // Day 1 is left out. A morning has at least two taps, so no worst day means that no later
    // morning has been counted yet.
    for (const auto& [day, taps] : tapsOfMorning)
        if (day > 1 && taps > most) most = taps, worstDay = day;
    if (!worstDay) return Line::NotDue();
    return Line::Verdict{most <= kMostTaps, Format("{0} at most, on day {1}", most, worstDay)};
});

}  // namespace
