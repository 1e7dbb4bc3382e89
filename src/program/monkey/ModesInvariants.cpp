/*
 * Watches the side modes: their progress, their tickets, their rewards and the tower's party. Most
 * of the work is done by statics that hold the values of the previous check, so a check has to
 * update them even on paths where it then finds nothing to compare. ModesPurse is the snapshot of
 * balances that the two reward checks share. One measures a run against the last moment of its
 * fight, the other measures a sweep against the previous check.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "modes/adventure/Adventure.h"
#include "modes/dungeon/Dungeon.h"
#include "modes/frame/ModeController.h"
#include "modes/tower/Tower.h"
#include "program/monkey/Invariant.h"
#include "records/tables/GameData.h"
#include "ui/rewards/PopupRewardItem.h"

namespace {

// Adds up the adventure, the tower and the dungeons, so that a step on one of them shows as a
// difference of one.
int StepsOfLadders() {
    int steps = Adventure::Progress() + Tower::Record().floor;
    for (const data_DungeonInfo& dungeon : Tables().dungeonInfoList) steps += Dungeon::ClearedLevel(dungeon);
    return steps;
}

const Invariant kModesProgressStays("a side mode's progress falls only with a new week", Invariant::Always, [] {
    static int steps = 0, floor = 0, week = 0;
    // A new week takes back the tower's floors alone. If 30 steps included 12 floors, at least 18
    // must remain; within the same week it must be 30.
    const bool isNewWeek = std::exchange(week, Tower::Record().week) != Tower::Record().week;
    const int lostFloors = std::exchange(floor, Tower::Record().floor);
    const int before = std::exchange(steps, StepsOfLadders()) - (isNewWeek ? lostFloors : 0);
    return Invariant::Unless(steps >= before, Format("{0} after {1}", steps, before));
});

const Invariant kRunsEndOnce("a run climbs one step at most", Invariant::Always, [] {
    static Ref<ModeController> scene;
    static int steps = 0, runs = 0;
    ModeController* now = World::FindComponent<ModeController>();
    // The scene is remembered only when a mode is running. A controller seen for the first time
    // has no earlier counts to compare with, so it passes.
    const bool isSame = now && now == std::exchange(scene, now);
    // Taken before the early return below, so that steps gained elsewhere are not charged to the
    // next run.
    const int climbed = StepsOfLadders() - std::exchange(steps, StepsOfLadders());
    if (!now) return std::string();
    // A run still being fought does not count as ended: 4 runs while fighting make 3 ended. When
    // that fight is over the number becomes 4, which allows one step.
    const int ended = now->CountRuns() - (now->state() == ModeController::State::Fighting ? 1 : 0);
    const int newlyEnded = ended - std::exchange(runs, ended);
    return Invariant::Unless(!isSame || climbed <= newlyEnded, Format("{0} steps in {1} runs", climbed, newlyEnded));
});

const Invariant kDungeonTicketsBuy("every dungeon ticket that is gone was a run or a sweep", Invariant::Always, [] {
    static int tickets = 0, plays = 0, login = 0;
    const int played = ZO_PlayerData::missionData.GetMissionCount(int(data_MissionInfo::Type::DungeonPlayAll));
    // The earlier number minus the present one: from 5 tickets to 3 gives 2 gone, which needs two
    // more plays. Tickets received make it negative, and that passes.
    const int gone = std::exchange(tickets, Dungeon::Tickets()) - Dungeon::Tickets();
    const int bought = played - std::exchange(plays, played);
    const bool isNewLogin = std::exchange(login, ZO_PlayerData::loginTracker) != ZO_PlayerData::loginTracker;
    // The play count can also drop, which makes bought negative. It then counts as 0, so that
    // unchanged tickets still pass.
    return Invariant::Unless(isNewLogin || gone <= std::max(0, bought), Format("{0} tickets for {1}", gone, bought));
});

// What the player owns of everything, at one moment.
struct ModesPurse {
    std::map<ItemType, double> owned;
    int login = ZO_PlayerData::loginTracker;

    ModesPurse() {
        for (const data_ItemType& item : Tables().itemTypeList) owned[item.type] = Purse::Owned(item.type);
    }
    // What was spent comes out negative. The type must be in the item table, as at throws for a
    // key that the constructor did not fill.
    double Gain(ItemType item) const { return Purse::Owned(item) - owned.at(item); }

    // Large balances are floats. In the story, the fight goes on earning behind the dialog.
    std::string Compare(const RewardList& listed, bool mayGainMore) const {
        for (const data_RewardInfo& reward : listed) {
            if (reward.rewardType == ItemType::Monster) continue;
            const double more = Gain(reward.rewardType) - reward.amount;
            // At a balance of 1,000,000 the slack is 1.5. With 100 listed, a gain of 101 passes,
            // while 102 fails unless more is allowed and 98 fails in either case.
            const double slack = 0.5 + 1e-6 * Purse::Owned(reward.rewardType);
            if (more < -slack || (more > slack && !mayGainMore))
                return Format("({0} {1} listed, {2} gained)", reward.amount, NameOf(reward.rewardType),
                              Gain(reward.rewardType));
        }
        return "";
    }
};

// Without an open result the list is empty, and comparing an empty list finds nothing wrong.
RewardList ListedByResult() {
    const PopupRewardItem* result = World::FindComponent<PopupRewardItem>();
    return result ? result->Listed() : RewardList();
}

const Invariant kResultsAreTrue("a run's result lists what the balances gained", Invariant::Always, [] {
    static ModesPurse before;
    static Ref<ModeController> scene;
    static int run = 0;
    ModeController* now = World::FindComponent<ModeController>();
    // The snapshot is renewed at each check during the fight, so the last one before its end
    // becomes the baseline for the rewards.
    if (now && now->state() == ModeController::State::Fighting) {
        before = {};
        scene = now;
        run = now->CountRuns();
    }
    if (ZO_PlayerData::localData.timeAway.minits > 0) scene = nullptr;  // a break was paid, too
    // Controller and run number must both be those of the fight seen last; otherwise the baseline
    // belongs to something else.
    const bool isItsResult = now && now == scene && now->CountRuns() == run;
    return isItsResult ? before.Compare(ListedByResult(), false) : "";
});

const Invariant kSweepTicketsBuy("a sweep pays for its tickets, and gives what it lists", Invariant::Always, [] {
    static ModesPurse last;
    const ModesPurse before = std::exchange(last, {});
    // The snapshot has been renewed by now, so the next check starts from balances of the new
    // login.
    if (before.login != last.login) return std::string();
    const int tower = int(-before.Gain(ItemType::TribeTowerTicket));
    const int adventure = int(-before.Gain(ItemType::AdventureTicket));
    // Dungeon tickets are also spent on runs, so their loss means a sweep only when no mode is on
    // the scene.
    const bool isDungeon = before.Gain(ItemType::DungeonTicket) < 0 && !World::FindComponent<ModeController>();
    if (tower <= 0 && adventure <= 0 && !isDungeon) return std::string();

    // Whichever floor was swept, it pays no less than the first.
    RewardList due = adventure > 0 ? Adventure::RewardsOfSweep(adventure) : RewardList();
    // The first floor's rewards are multiplied by the tickets spent: 3 tickets at 50 apiece make
    // 150 due.
    if (tower > 0)
        for (const data_RewardInfo& reward : Tower::RewardsOf(1, true))
            due.push_back({reward.rewardType, 0, reward.amount * float(tower)});
    // The minimum due and the list on the screen are compared separately, and their messages are
    // joined. More is allowed in both, because the story's fight may be earning.
    return before.Compare(due, true) + before.Compare(ListedByResult(), true);
});

const Invariant kPaidRunsArrive("a paid run is fought", Invariant::AtRest, [] {
    return Invariant::Unless(!ZO_GamePlay::dungeonPlayData.isDue, "the dungeon's is still due");
});

const Invariant kTowerPartyFits("the tower's party is three different monsters at most", Invariant::Always, [] {
    const std::vector<int>& party = Tower::Record().mList;
    // A set drops repeats, so two equal monsters give a set of 1 against a party of 2. An empty
    // party fits.
    const bool fits = party.size() <= Tower::kPartySize && std::set(party.begin(), party.end()).size() == party.size();
    return Invariant::Unless(fits, ToJson(party));
});

}  // namespace
