#include "guidance/missions/MissionListItem.h"

#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "ui/dialogs/PopupInstanceToast.h"

void MissionListItem::UpdateData(const data_MissionInfo& mission) {
    const auto standing = ZO_MissionController::StandingOf(ZO_GamePlay::missionController.missionData, mission);
    _missionInfo = &mission;
    _canReceive = standing.CanReceive();
    GetObject().name = NameOf(mission.missionType);
    _reward->Show(mission.rewardType, mission.amount);
    _reward->SetReceived(standing.isReceived);
    if (mission.missionType == data_MissionInfo::Type::StageClear) {
        const int goal = std::min(standing.target, ZO_Constants::MAX_STAGE_IN_WORLD);
        const auto [cleared, needed] = ZO_GamePlay::StagesTowards(goal, standing.count);
        ShowGoal(Localisation::Translate(mission.contentsAlias, ZO_GamePlay::StageName(goal - 1)), cleared, needed);
    } else {
        ShowGoal(Localisation::Translate(mission.contentsAlias, standing.target), standing.count, standing.target);
    }
    _button->GetObject().SetActive(!standing.isReceived);
    _button->SetGrey(!_canReceive);
    _goReady->SetActive(_canReceive);
    _goReceived->SetActive(standing.isReceived);
}

void MissionListItem::ShowGoal(std::string goal, int count, int target) {
    _textContents->text = std::move(goal);
    _textCount->text = Format("{0}/{1}", count, target);
    _progress->Set(count, target);
}

void MissionListItem::OnClickItem() {
    if (!_canReceive) return PopupInstanceToast::Show("Notice/str_DontGetMissionReward");
    const data_MissionInfo& mission = *_missionInfo;
    if (onCellClicked(mission)) ShowInstanceToast(mission);
}

void MissionListItem::ShowInstanceToast(const data_MissionInfo& mission) {
    const std::string name = RewardCell::NameOf({mission.rewardType, 0, mission.amount});
    const float multiple = ZO_MissionController::Multiple(mission);
    const char* alias = multiple == 1 ? "Mission/str_ReceiveItem" : "Mission/str_ReceiveItemEvent";
    PopupInstanceToast::Show({.itemType = mission.rewardType,
                              .showBigbang = true,
                              .msg = Localisation::Translate(alias, name, mission.amount * multiple, multiple)});
}
