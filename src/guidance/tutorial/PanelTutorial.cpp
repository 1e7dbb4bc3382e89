/*
 * Runs the tutorial banner through one step after another. UpdateData loads the current step,
 * OnCompleteTutorial marks it as ready, and a click then claims it, or before that leads the
 * player to the task. DoRequestContents moves the saved progress on, requests the rewards and
 * slides the banner out; UpdateData loads the next step while it is out of sight, and DoShow
 * brings it back.
 */
#include "guidance/tutorial/PanelTutorial.h"

#include "backend/ZO_PlayerData.h"
#include "engine/routines/Tween.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "guidance/telemetry/ZO_Events.h"
#include "guidance/tutorial/TutorialWay.h"
#include "guidance/tutorial/ZO_TutorialController.h"
#include "records/tables/GameData.h"

namespace {

constexpr float kBannerShownY = 60, kBannerHiddenY = 600;
constexpr TutorialType kLastStepWithSpeech = TutorialType::MonsterEgg_1;

std::string TextOfStep(const data_TutorialInfo& step) {
    if (step.titleCondition != 0) {
        const auto* skill = data_SkillInfo::FindById(step.gameEventSubId);
        // Only HunterSkillUp_1 uses the skill's name; for other steps a row found under the same
        // sub id means nothing, and the text gets an empty string.
        const bool namesSkill = skill && step.type == TutorialType::HunterSkillUp_1;
        return Localisation::Translate(step.titleAlias, step.titleCondition,
                                       namesSkill ? Localisation::Translate(skill->nameAlias) : "");
    }
    if (step.type == TutorialType::OpenChatBox_1)
        return Localisation::Translate(step.titleAlias, Localisation::Translate(step.gameEventSubString));
    return Localisation::Translate(step.titleAlias);
}

}  // namespace

void PanelTutorial::UpdateData() {
    tutorialInfo = ZO_TutorialController::FindCurrent();
    readyToReceive = false;
    rtImage->GetObject().SetActive(tutorialInfo != nullptr);
    if (!tutorialInfo) return;
    const data_TutorialInfo& step = *tutorialInfo;
    plate->Show(Format("{0}. {1}", int(step.type), TextOfStep(step)), step.rewardType, step.amount);
    imageQuest->sprite = step.iconRes.empty() ? "Icon_Quest" : step.iconRes;
    goDia->SetActive(step.diaAmount > 0);
    textDia->text = Format("×{0}", step.diaAmount);
    // Raised last, so that a handler which calls straight back into this panel finds the new step
    // in place.
    if (step.gameEvent != GameplayEventType::No) TutorialHub::RaiseGameplayEvent(step.gameEvent);
}

void PanelTutorial::OnUpdateTutorialStatus(int count) {
    if (tutorialInfo) plate->ShowProgress(count, tutorialInfo->condition);
}

void PanelTutorial::OnCompleteTutorial(int step) {
    if (!tutorialInfo || step != int(tutorialInfo->type)) return;
    readyToReceive = true;
    plate->ShowDone();
    goFinger->SetActive(false);
    goGuide->SetActive(false);
}

// Claims at once, without a click. The first check leaves a step alone that was ready before; the
// second is needed because OnCompleteTutorial ignores any step but the current one.
void PanelTutorial::OnCompleteTutorialImmediate(int step) {
    if (readyToReceive) return;
    OnCompleteTutorial(step);
    if (readyToReceive) OnClickContents();
}

void PanelTutorial::OnClickContents() {
    if (!tutorialInfo || inProcessloginTracker()) return;
    if (readyToReceive) return DoComplete();
    TutorialWay::Open(*tutorialInfo);
    if (!tutorialInfo->objectName.empty())
        CanvasHub::RaiseGameplayEvent(GameplayEventType::ActiveTutorialIndicator, int(tutorialInfo->type));
}

void PanelTutorial::DoRequestContents() {
    if (!tutorialInfo || tutorialInfo != ZO_TutorialController::FindCurrent()) return;
    // Emptying tutorialInfo makes further clicks and requests do nothing until UpdateData loads a
    // step, so a reward can't be requested twice. The reference still points to the table row.
    const data_TutorialInfo& claimed = *std::exchange(tutorialInfo, nullptr);
    const int next = int(claimed.type) + 1;
    // After the last step next equals MAX, and DONE is stored in its place.
    ZO_PlayerData::gamePlayData.tutorial = next < int(TutorialType::MAX) ? next : int(TutorialType::DONE);
    ZO_PlayerData::gamePlayData.ClearPlayRecord(ZO_PlayRecord::DoneTutorialStep);

    std::vector<RewardInfo> rewards{{claimed.rewardType, claimed.amount}};
    if (claimed.diaAmount > 0) rewards.push_back({ItemType::Diamond, double(claimed.diaAmount)});
    // The step is captured by value, because the callback may run after this method has returned.
    Request(std::move(rewards), [step = claimed.type] { ZO_Events::TutorialChange(step); });
    DoHide();
    IEShowNext();
    SendAnalyticsEvent(claimed.type);
    TutorialHub::RaiseGameplayEvent(GameplayEventType::CompleteTutorial);
}

void PanelTutorial::SendAnalyticsEvent(TutorialType step) {
    // The number is padded to two digits, so step 3 begins with "Tutorial_03_".
    ZO_Analytics::LogEvent(Format("Tutorial_{0:00}_{1}", int(step), NameOf(step)));
}

void PanelTutorial::DoHide() {
    buttonBG->interactable = false;
    goSwing->SetActive(true);
    Tween::Stop(rtImage->GetObject());
    // The slide takes 0.4 seconds and IEShowNext waits 3.4, so the text changes about three
    // seconds before the banner returns. The button stays off until DoShow.
    Tween::AnchoredY(*rtImage, kBannerHiddenY, 0.4f).With(Ease::InBack).Then([this] { UpdateData(); });
}

Routine PanelTutorial::IEShowNext() {
    co_await Seconds(3.4f);
    DoShow();
}

void PanelTutorial::DoShow() {
    buttonBG->interactable = true;
    goGuide->SetActive(false);
    goFinger->SetActive(false);
    goSwing->SetActive(true);
    Tween::AnchoredY(*rtImage, kBannerShownY, 0.5f).With(Ease::OutBack).Then([this] {
        goSwing->SetActive(false);
        ShowHints();
    });
}

void PanelTutorial::ShowHints() {
    // The new step may have been completed while the banner was still on its way; then there is
    // nothing left to point at.
    if (!tutorialInfo || readyToReceive) return;
    const bool leadsSomewhere = tutorialInfo->popupGameEvent != GameplayEventType::No;
    if (!leadsSomewhere && tutorialInfo->type != TutorialType::MonsterKill_1) return;
    goFinger->SetActive(true);
    // Compares by the order of the enum: steps after MonsterEgg_1 get the finger but no speech
    // bubble.
    if (tutorialInfo->type > kLastStepWithSpeech) return;
    guideText->text =
        Localisation::Translate(leadsSomewhere ? "Notice/str_TutorialGuidey" : "Notice/str_TutorialWatch");
    goGuide->SetActive(true);
    goGuide->SetScale({1, 0.1f});
    Tween::Scale(*goGuide, {1, 1}, 0.7f).With(Ease::OutCubic);
}

void PanelTutorial::OnAnnounced() {
    if (ZO_TutorialController::TutorialDone()) IEHandOver();
}

Routine PanelTutorial::IEHandOver() {
    co_await RealSeconds(6);
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::ActiveGuideMission);  // whose strip takes this place
}
