#pragma once
#include "community/ranking/DeckPortrait.h"
#include "gamedata/ZO_GameData.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/UITovik.h"

class EventEggRankerListItem : public Component {
    COMPONENT(EventEggRankerListItem, Component)

public:
    Part<Image> _medal;
    Part<Text> _textRank, _textName, _textValue;
    Part<DeckPortrait> _portrait;
    FIELDS(_portrait, _medal, _textRank, _textName, _textValue)

    void UpdateData(const LeaderboardEntry& entry);
};

// Shows a leaderboard as far as it has been read.
class EventEggRankerList : public CellList {
    COMPONENT(EventEggRankerList, CellList)

public:
    void Build(const std::string& statistic);

private:
    ZO_GameData::Entries _rankingDataList;  // a copy: the cache may be emptied while it is shown
};

// Who has found the most eggs.
class PopupEggRanking : public ZO_Dialog {
    COMPONENT(PopupEggRanking, ZO_Dialog)

public:
    static void Open(const std::string& statistic);  // once the board has been read

    Part<PopupTitle> _popupTitle;
    Part<EventEggRankerList> _list;
    std::vector<Part<UITovik>> _winners;  // on the podium, from the first place down
    FIELDS(_popupTitle, _list, _winners)

    void OnSet(const std::any& data) override { Keep(data, _statistic); }
    void OnShow() override;

private:
    std::string _statistic;
};
