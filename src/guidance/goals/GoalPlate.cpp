/*
 * Fills the plate for one goal and switches it between under way and done. Show starts a goal as
 * undone with its bar hidden, so ShowProgress has to follow it. ShowDone hides the bar again, and
 * later counts are ignored until the next Show.
 */
#include "guidance/goals/GoalPlate.h"

#include "engine/scene/Pool.h"
#include "engine/text/Format.h"
#include "records/GlobalStrings.h"
#include "settings/AudioManager.h"
#include "ui/widgets/FxUIBigbang.h"

void GoalPlate::Show(std::string goal, ItemType rewardType, double amount) {
    textGoal->text = std::move(goal);
    reward->Show(rewardType, amount);
    SetDone(false);
}

void GoalPlate::ShowProgress(int count, int condition) {
    if (condition == 0 || goCompletedStatus->IsActiveSelf()) return;
    progress->GetObject().SetActive(true);
    progress->Set(count, condition);
    textStatus->text = Format("{0}/{1}", count, condition);
}

void GoalPlate::ShowDone() { SetDone(true); }

void GoalPlate::SetDone(bool isDone) {
    goCompletedStatus->SetActive(isDone);
    textDone->GetObject().SetActive(isDone);
    progress->GetObject().SetActive(false);
    // Not by its other colour: that is the button's, which rests after each reward.
    if (!_colourAhead) _colourAhead = textGoal->colour;
    textGoal->colour = isDone ? textDone->colour : *_colourAhead;
}

void GoalPlate::ShowBigbang() {
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    if (Pool* pool = Pool::Find(GlobalStrings::POOL_GAME_UI); pool && !_effectBigbang)
        _effectBigbang = pool->Spawn("FxUIBigbang", rootFx);
    if (!_effectBigbang) return;
    _effectBigbang->Get<FxUIBigbang>().UpdateData(150);
    // Off before on: an effect kept from the last reward may still be active, and SetActive(true)
    // alone would then change nothing.
    _effectBigbang->SetActive(false);
    _effectBigbang->SetActive(true);
}
