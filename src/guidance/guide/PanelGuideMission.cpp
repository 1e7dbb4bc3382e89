/*
 * Shows the current guide mission on the plate and turns a tap into a claim or a way to the
 * mission's screen. UpdateData picks the mission and raises its event; the measured answer comes
 * back through UpdateGuideMissionStatus or OnCompleteGuideMission. A claim moves the saved mission
 * number on and requests the reward, and OnSaved then fetches the next mission. Folding has its
 * own state, which decides whether taps on the mission count and which of the two notices is seen.
 */
#include "guidance/guide/PanelGuideMission.h"

#include "backend/ZO_PlayerData.h"
#include "engine/data/Preferences.h"
#include "engine/routines/Tween.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/tables/Interface.h"

constexpr const char* kGuideFoldKey = "GuideMissionFold";

void PanelGuideMission::InitFirst() {
    panelAnimState = Preferences::GetNumber(kGuideFoldKey) ? PanelAnimState::Fold : PanelAnimState::Unfold;
    SetPanelFold(panelAnimState);
    UpdateData();
}

void PanelGuideMission::UpdateData() {
    guideMissionInfo = ZO_GuideMissionController::FindCurrent();
    // Cleared before the event below goes out, since its answer may set it again.
    readyToReceive = false;
    UpdateBadges();
    if (!guideMissionInfo) {
        rtBG->GetObject().SetActive(false);  // the panel stays, for the last reward's notice
        return;
    }
    const data_GuideMissionInfo& mission = *guideMissionInfo;
    plate->Show(ZO_GuideMissionController::SetContent(mission), mission.rewardType, mission.amount);
    const auto* menuRow = data_BottomHudItemInfo::FindByPlayEventType(mission.popupGameEvent);
    imageQuest->sprite = menuRow ? menuRow->icon : "Icon_Quest";
    // Must stay last: the answer may arrive within this call, and plate->Show would wipe the count
    // or the done state it brings.
    if (mission.gameEvent != GameplayEventType::No) GuideMissionHub::RaiseGameplayEvent(mission.gameEvent);
}

void PanelGuideMission::UpdateGuideMissionStatus(int value) {
    if (!guideMissionInfo) return;
    const int condition = guideMissionInfo->condition;
    if (guideMissionInfo->type != data_GuideMissionInfo::Types::StageClear)
        return plate->ShowProgress(value, condition);
    const auto [cleared, needed] = ZO_GamePlay::StagesTowards(condition, value);
    plate->ShowProgress(cleared, needed);
}

void PanelGuideMission::OnCompleteGuideMission(int id) {
    // A late report about another mission must not mark the one shown as done.
    if (!guideMissionInfo || id != guideMissionInfo->id) return;
    readyToReceive = true;
    plate->ShowDone();
    UpdateBadges();
}

void PanelGuideMission::OnClickComplete() {
    if (!guideMissionInfo || inProcessloginTracker() || panelAnimState != PanelAnimState::Unfold) return;
    if (readyToReceive)
        DoComplete();
    else
        ZO_GuideMissionController::OpenPopup(*guideMissionInfo);
}

void PanelGuideMission::DoRequestContents() {
    if (!guideMissionInfo || guideMissionInfo != ZO_GuideMissionController::FindCurrent()) return;
    // With the member emptied, a second claim, a tap or a late report stops at its null check
    // until UpdateData runs. The reference stays good, as it points to the table's row and not to
    // the member.
    const data_GuideMissionInfo& claimed = *std::exchange(guideMissionInfo, nullptr);
    ZO_Analytics::LogEvent(ZO_Analytics::event_guide_mission,
                           {{ZO_Analytics::parameter_guide_clear, std::to_string(claimed.id)}});
    ++ZO_PlayerData::gamePlayData.guideMission;
    // The record doesn't say which mission it belongs to. Left set, it would make the controller
    // take the next one as done at its first event.
    ZO_PlayerData::gamePlayData.ClearPlayRecord(ZO_PlayRecord::DoneGuideMission);
    ZO_GuideMissionController::RaiseCompleteGameEvent(claimed.gameEvent);
    Request({{claimed.rewardType, claimed.amount}}, [id = claimed.id] { ZO_Events::GuideMissionChange(id); });
    IERest();
}

// A second tap that was meant for the reward shall not open the next mission's screen.
Routine PanelGuideMission::IERest() {
    buttonBG->interactable = false;
    co_await Seconds(2);
    buttonBG->interactable = true;
}

void PanelGuideMission::OnClickFold() {
    using enum PanelAnimState;
    if (panelAnimState != Moving) DoPanelFold(panelAnimState == Fold ? Unfold : Fold);
}

void PanelGuideMission::DoPanelFold(PanelAnimState to) {
    // Saved before the tween, so that the choice holds even if the panel goes away halfway.
    Preferences::Set(kGuideFoldKey, int(to == PanelAnimState::Fold));
    // While Moving, both notices and goUnFold are hidden, and taps on the mission or the fold
    // handle do nothing. SetPanelFold ends this state.
    ShowFold(PanelAnimState::Moving);
    Tween::Size(*rtBG, SizeWhen(to), 0.4f).Then([this, to] { SetPanelFold(to); });
}

void PanelGuideMission::SetPanelFold(PanelAnimState state) {
    rtBG->SetSizeDelta(SizeWhen(state));
    trArrow->SetRotation(state == PanelAnimState::Fold ? 180 : 0);
    ShowFold(state);
}

void PanelGuideMission::ShowFold(PanelAnimState state) {
    panelAnimState = state;
    goUnFold->SetActive(state == PanelAnimState::Unfold);
    UpdateBadges();
}

Vec2 PanelGuideMission::SizeWhen(PanelAnimState state) const {
    constexpr float FOLD_SIZE_x = 44;  // only the handle is left
    // Measured on the panel itself and not on rtBG, whose width folding changes.
    const Vec2 room = GetObject().FindRect()->Size();
    return {state == PanelAnimState::Fold ? FOLD_SIZE_x : room.x, room.y};
}

void PanelGuideMission::UpdateBadges() {
    goRewardNoticeUnfold->SetActive(readyToReceive && panelAnimState == PanelAnimState::Unfold);
    goRewardNoticefold->SetActive(readyToReceive && panelAnimState == PanelAnimState::Fold);
}
