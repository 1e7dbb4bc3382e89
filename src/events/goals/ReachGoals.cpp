/*
 * Holds the rules of the reach event: which steps a track has, how far it is, what is open or
 * received, and how steps are claimed. They are worked out on demand from the shared product list,
 * the event counters and the wallet, where a step's product id marks it as received.
 * CheckGetEventRewardData repeats the selection of Track and OpenSteps without copying, so a
 * change to one must be made in the other.
 */
#include "events/goals/ReachGoals.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Events.h"

static constexpr EventSub kReachTracks[] = {EventSub::Final, EventSub::My, EventSub::All};

ReachGoals::Steps ReachGoals::Track(EventSub track) {
    // A copy, because the erasing and sorting below must not touch the shared list.
    Steps steps = ZO_GameData::EventProduct.achieveProductItemList;
    std::erase_if(steps, [=](const Step& step) { return step.achieveType != track; });
    // Only one final step is offered, the last in list order; this is decided before any sorting,
    // and isLastOfItsTrack follows the same order.
    if (track == EventSub::Final && steps.size() > 1) return {steps.back()};
    std::ranges::stable_sort(steps, {}, &Step::condition);
    return steps;
}

// Only All uses the global count, which is 0 without event info; Final, like My, gets the player's
// own.
int ReachGoals::CountOf(EventSub track) {
    if (track != EventSub::All) return ZO_EventManager::GetEventDataMainCount(data_EventInfo::Type::ReachEvent1);
    const EventBaseInfo* info = ZO_EventManager::FindBaseEventInfo(data_EventInfo::Type::ReachEvent1);
    return info ? info->globalStatisticsValue : 0;
}

bool ReachGoals::IsReceived(const Step& step) { return ZO_PlayerData::IsEventdataInWallet(step.productId); }

bool ReachGoals::IsOpen(const Step& step) {
    if (IsReceived(step) || !ZO_GameData::IsInEventByType(data_EventInfo::Type::ReachEvent1)) return false;
    if (!data_ItemType::Find(step.rewardType) || step.amount <= 0) return false;  // until an operator has mended it
    const auto isReached = [](const Step& other) { return CountOf(other.achieveType) >= other.condition; };
    if (step.achieveType != EventSub::Final) return isReached(step);
    // The final step's own condition is not compared: it opens when each My step is reached,
    // whether or not those are received. It can therefore be claimed in the same request as they
    // are.
    return std::ranges::all_of(ZO_GameData::EventProduct.achieveProductItemList, [&](const Step& other) {
        return other.achieveType != EventSub::My || isReached(other);
    });
}

// Asked every second for a dot, so it takes no memory.
bool ReachGoals::CheckGetEventRewardData() {
    const Steps& steps = ZO_GameData::EventProduct.achieveProductItemList;
    const auto isLastOfItsTrack = [&](const Step& step) {
        // Takes the address of the step to find its successors, so it must be given an element of
        // the list itself, not a copy.
        return std::none_of(&step + 1, steps.data() + steps.size(),
                            [&](const Step& other) { return other.achieveType == step.achieveType; });
    };
    return std::ranges::any_of(steps, [&](const Step& step) {
        const bool isListed = std::ranges::count(kReachTracks, step.achieveType) > 0 &&
                              (step.achieveType != EventSub::Final || isLastOfItsTrack(step));
        return isListed && IsOpen(step);
    });
}

ReachGoals::Steps ReachGoals::OpenSteps() {
    Steps open;
    for (const EventSub track : kReachTracks) std::ranges::copy_if(Track(track), std::back_inserter(open), IsOpen);
    return open;
}

bool ReachGoals::IsCompleteEvent() {
    const auto isPaid = [](EventSub track) { return std::ranges::all_of(Track(track), IsReceived); };
    // all_of is true for an empty track, so without the first test an empty product list would
    // count as complete.
    return !Track(EventSub::My).empty() && std::ranges::all_of(kReachTracks, isPaid);
}

void ReachGoals::RequestEvent(const Steps& steps, std::function<void(bool)> done) {
    std::vector<std::string> ids;
    std::map<std::string, double> rewards;
    for (const Step& step : steps) {
        ids.push_back(step.productId);
        const data_ItemType* item = data_ItemType::Find(step.rewardType);
        // Amounts of one type are summed: steps of 50 and 100 become a single entry of 150.
        if (item && item->category == data_ItemType::Category::Wallet) rewards[step.rewardType] += step.amount;
    }
    // The answer comes later, so steps and done are captured by value. A null reply means failure:
    // the busy state is left all the same, but no telemetry is sent and done receives false.
    const auto answered = [steps, done = std::move(done)](const ZO_Result_Wallet* reply) {
        CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
        if (reply) ZO_Events::EventRewardAchieveEvent(steps);
        done(reply);
    };
    // The server pays what is in the wallet; what is in the progress is ours to give.
    const auto add = [steps] {
        for (const Step& step : steps) {
            const data_ItemType* item = data_ItemType::Find(step.rewardType);
            // Wallet items are skipped here because they are already in `rewards`; adding them too
            // would pay them twice.
            if (item && item->category == data_ItemType::Category::PlayerData)
                ZO_PlayerData::AddMoney(step.rewardType, step.amount);
        }
    };
    ZO_CloudScript::RewardEvent_Item(ids, answered, rewards, {{.gamePlayData = true}, add});
}
