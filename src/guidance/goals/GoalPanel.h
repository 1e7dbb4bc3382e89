#pragma once
#include <deque>

#include "engine/routines/Routine.h"
#include "guidance/goals/GoalPlate.h"

// What the tutorial's banner and the guide's strip have in common: a goal on a plate, and the way of its reward.
//
// A panel ends with its scene. Until the login has been checked a claim has changed nothing, and is dropped with the
// panel: the next one finds the goal fulfilled. After that the goal is passed and paid within one call.
class GoalPanel : public Component {
    COMPONENT(GoalPanel, Component)

public:
    Part<GoalPlate> plate;
    Part<Button> buttonBG;
    FIELDS(plate, buttonBG)

    bool readyToReceive = false;

    static int GoalsPaid() { return _goalsPaid; }  // since the program began; for whoever keeps books

protected:
    struct RewardInfo {
        ItemType itemType;
        double amount;
    };

    // From the tap until the login is checked, or the check has failed.
    bool inProcessloginTracker() const { return !_claim.expired(); }
    void DoComplete();
    virtual void DoRequestContents() {}  // passes the goal, then calls Request

    // Grants and saves. `report` runs when the wallet has arrived.
    void Request(std::vector<RewardInfo> rewards, std::function<void()> report);
    virtual void OnSaved() {}      // the upload has answered, or keeps the player waiting
    virtual void OnAnnounced() {}  // the last notice has gone

private:
    static void GetRewardItem(const RewardInfo& reward);
    Routine IEAwaitUpload(std::vector<RewardInfo> rewards, std::shared_ptr<bool> isAnswered);
    Routine IEShowReward();

    static inline int _goalsPaid = 0;
    std::weak_ptr<void> _claim;
    std::deque<RewardInfo> rewardInfos;
    Routine _IEShowReward;
};

// The value that a table's cell names; none for a name that is not one.
template <NamedEnum Enum>
std::optional<int> ValueNamed(std::string_view name) {
    return NamesOf(Enum{}).Find(name);
}
