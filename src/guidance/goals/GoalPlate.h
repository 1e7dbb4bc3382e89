#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/ProgressBar.h"
#include "ui/widgets/RewardCell.h"

// The player's next goal as the main screen shows it: what to do, how far it is, and what it pays. It turns gold when
// the reward waits.
class GoalPlate : public Component {
    COMPONENT(GoalPlate, Component)

public:
    Part<Text> textGoal, textStatus, textDone;
    Part<ProgressBar> progress;
    Part<RewardCell> reward;
    Part<Object> goCompletedStatus, rootFx;
    FIELDS(textGoal, textStatus, textDone, progress, reward, goCompletedStatus, rootFx)

    void Show(std::string goal, ItemType rewardType, double amount);
    void ShowProgress(int count, int condition);  // nothing where the condition is 0
    void ShowDone();
    void ShowBigbang();  // the burst and the sound of being paid

private:
    void SetDone(bool isDone);

    std::optional<Colour> _colourAhead;  // of a reward
    Ref<Object> _effectBigbang;
};
