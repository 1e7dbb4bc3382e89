#include "events/goals/PopupEggRanking.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "gamedata/ServerClock.h"
#include "records/ZO_Constants.h"
#include "ui/ZO_DialogManager.h"

void EventEggRankerListItem::UpdateData(const LeaderboardEntry& entry) {
    const int rank = entry.position + 1;
    const bool hasMedal = rank >= 1 && rank <= 3;
    _medal->sprite = hasMedal ? Format("Icon_Rank{0}", rank) : "";
    _textRank->text = hasMedal ? "" : std::to_string(rank) + Localisation::Translate("Popup/str_Position");
    _textName->text = entry.displayName.empty() ? Localisation::Translate("Popup/str_NullName") : entry.displayName;
    _textValue->text = std::to_string(entry.value);
    Graphic::Switch(GetObject(), entry.playerId == ZO_PlayerData::playerId);
}

void EventEggRankerList::Build(const std::string& statistic) {
    _rankingDataList = ZO_GameData::GetLeaderBoard(statistic);
    Show<EventEggRankerListItem>(_rankingDataList.size(),
                                 [this](EventEggRankerListItem& row, int i) { row.UpdateData(_rankingDataList[i]); });
}

void PopupEggRanking::Open(const std::string& statistic) {
    if (ZO_GameData::leaderboardController.GetNextUpdateTime(false, statistic) <= ServerClock::Now())
        ZO_GameData::ResetRecord(statistic, false);
    ZO_GameData::GetLeaderboardTopPlayer(statistic, 0, ZO_Constants::MAX_TOP_LEADERBOARD_COUNT, [statistic] {
        if (ZO_DialogManager::Instance()->GetDialog("PopupEvent"))
            ZO_DialogManager::Instance()->DoShowPopup("PopupEggRanking", statistic);
    });
}

void PopupEggRanking::OnShow() {
    _popupTitle->AddCloseEvent([] { ZO_DialogManager::Instance()->DoHideMe("PopupEggRanking"); });
    _list->Build(_statistic);
}
