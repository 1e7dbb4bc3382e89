#include "guidance/missions/PopupMissionList.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/MissionListItem.h"
#include "guidance/missions/ZO_MissionController.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/ResetTime.h"

namespace {

ZO_MissionController& Missions() { return ZO_GamePlay::missionController; }

const GiftPlace kMissionBoard(
    GiftPlace::Missions, "PopupMissionList",
    [](bool isOpen) {
        return ZO_MissionController::CanReceiveAnything(isOpen ? Missions().missionData : ZO_PlayerData::missionData);
    },
    PopupMissionList::Open);

}  // namespace

// Yesterday's missions are never shown.
void PopupMissionList::Open() {
    ZO_GamePlay::CheckResetDailyMission(Screens::AfterDailyReset(
        [] { Screens::Open<PopupMissionList>({}, [](PopupMissionList&) { Missions().UpdateData(); }); }));
}

void PopupMissionList::OnShow() {
    _pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    _hunter->Dress(ZO_PlayerData::hunterData);
    _resetTime->Start(ResetTime::NextDay());
    if (const ZO_ClientEventData* event = ZO_GameData::FindEventByType(data_EventInfo::Type::MissionEvent))
        _textEvent->text = Format("{0} ×{1}", Localisation::Translate("Event/str_MissionEvent"), event->eventData.val);

    Missions().Init();
    Missions().DoUpdateCompetedMission();
    _toggleDaily->Set(true);
    CheckReceiveAll();
    IEFollowFight();
}

// It goes on behind the page, and finishes missions. Once a new day has begun, yesterday's stay until the page closes.
Routine PopupMissionList::IEFollowFight() {
    while (true) {
        co_await UnscaledSeconds(1);
        if (ZO_PlayerData::missionData.dayOffset != Missions().missionData.dayOffset) co_return;
        Missions().Init();
        Missions().DoUpdateCompetedMission();
        _missionList->Refresh();
        CheckReceiveAll();
    }
}

void PopupMissionList::OnToggleDaily(bool on) {
    if (on) OnChangeTab(data_MissionInfo::IsDaily::Daily);
}

void PopupMissionList::OnToggleSeason(bool on) {
    if (on) OnChangeTab(data_MissionInfo::IsDaily::Season);
}

void PopupMissionList::OnChangeTab(data_MissionInfo::IsDaily kind) {
    // It raises only the day's rewards: nobody shall keep the others for it.
    _goEvent->SetActive(kind == data_MissionInfo::IsDaily::Daily &&
                        ZO_GameData::IsInEventByType(data_EventInfo::Type::MissionEvent));
    const auto missions = ZO_MissionController::Listed(kind);
    _missionList->Show<MissionListItem>(missions.size(), [this, missions](MissionListItem& item, int index) {
        item.onCellClicked = [this](const data_MissionInfo& mission) { return DoClaim(mission); };
        item.UpdateData(*missions[index]);
    });
}

bool PopupMissionList::DoClaim(const data_MissionInfo& mission) {
    if (!ZO_PlayerData::CheckLoginTracket() || !Missions().DoReceive(mission)) return false;
    OnClaimed();
    return true;
}

void PopupMissionList::OnClickReceiveAll() {
    if (_buttonReceiveAll->IsGrey()) return PopupInstanceToast::Show("Popup/str_AchieveEventNoReward");
    if (!ZO_PlayerData::CheckLoginTracket()) return;
    RewardList rewards = Missions().ReceiveAll();
    if (rewards.empty()) return;
    GiftPlace::ShowReward(
        {.strTitle = Localisation::Translate("Popup/str_RewardMission"), .rewardList = std::move(rewards)});
    OnClaimed();
}

// Paid at once: they end with the day, and the game may end before the page is closed.
void PopupMissionList::OnClaimed() {
    Missions().DoUpdateCompetedMission();
    Missions().UpdateData();
    Missions().Init();
    _missionList->Refresh();
    _spark->Play();
    CheckReceiveAll();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
}

void PopupMissionList::CheckReceiveAll() {
    using enum data_MissionInfo::IsDaily;
    const ZO_MissionData& data = Missions().missionData;
    _buttonReceiveAll->SetGrey(!ZO_MissionController::CanReceiveAnything(data));
    _noticeDaily->Show(ZO_MissionController::CanReceiveAnything(data, Daily));
    _noticeSeason->Show(ZO_MissionController::CanReceiveAnything(data, Season));

    const int claimed = int(std::ranges::count(data.dailyMissions, true, &ZO_DailyMission::reward));
    const int all = int(ZO_MissionController::Listed(Daily).size());
    _today->Set(claimed, all);
    _textToday->text = Format("{0}/{1}", claimed, all);
}

void PopupMissionList::OnTurn(Turn turn) {
    if (turn != Turn::Day) return;
    PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_NewDayCloseMission"});
    OnClickCancel();
}

void PopupMissionList::OnClickCancel() { Close(); }
