/*
 * Shows a leaderboard as a podium and a list. Open first drops a board whose update time has come,
 * then asks for the top players and opens the dialog from the callback, so OnShow can fill itself
 * from the cached board without waiting.
 */
#include "events/goals/PopupEggRanking.h"

#include "community/ranking/RankedPlayer.h"
#include "engine/text/Localisation.h"
#include "gamedata/ServerClock.h"
#include "records/ZO_Constants.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"

void EventEggRankerListItem::UpdateData(const LeaderboardEntry& entry) {
    const RankedPlayer player{.entry = entry};
    // Ranks 1 to 3 show a medal in place of the number; other ranks show their text.
    const bool hasMedal = player.Rank() >= 1 && player.Rank() <= 3;
    _medal->sprite = hasMedal ? Format("Icon_Rank{0}", player.Rank()) : "";
    _textRank->text = hasMedal ? "" : player.RankText();
    _portrait->ShowHunter(player.GetProfile().costumeId);
    _textName->text = player.Name();
    _textValue->text = std::to_string(entry.value);
    Graphic::Switch(GetObject(), player.IsMe());
}

void EventEggRankerList::Build(const std::string& statistic) {
    // Has to be filled before Show, as the row callback indexes into it.
    _rankingDataList = ZO_GameData::GetLeaderBoard(statistic);
    Show<EventEggRankerListItem>(_rankingDataList.size(),
                                 [this](EventEggRankerListItem& row, int i) { row.UpdateData(_rankingDataList[i]); });
}

void PopupEggRanking::Open(const std::string& statistic) {
    if (ZO_GameData::leaderboardController.GetNextUpdateTime(false, statistic) <= ServerClock::Now())
        ZO_GameData::ResetRecord(statistic, false);
    ZO_GameData::GetLeaderboardTopPlayer(statistic, 0, ZO_Constants::MAX_TOP_LEADERBOARD_COUNT, [statistic] {
        // The answer may come after the player has left the event popup, and then nothing is
        // opened.
        if (ZO_DialogManager::Instance()->GetDialog("PopupEvent")) Screens::Open<PopupEggRanking>(statistic);
    });
}

void PopupEggRanking::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    _list->Build(_statistic);
    const ZO_GameData::Entries& best = ZO_GameData::GetLeaderBoard(_statistic);
    // With two entries and three places, the third figure is hidden.
    for (size_t place = 0; place < _winners.size(); ++place) {
        _winners[place]->GetObject().SetActive(place < best.size());
        if (place >= best.size()) continue;
        _winners[place]->OnSelectCostume("hunter");  // for one without a profile
        _winners[place]->OnPlayerSelectCostume(RankedPlayer{.entry = best[place]}.GetProfile().costumeId);
    }
}
