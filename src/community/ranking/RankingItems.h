#pragma once
#include "community/ranking/DeckPortrait.h"
#include "community/ranking/RankedPlayer.h"
#include "community/ranking/RecordWait.h"
#include "ui/widgets/UITovik.h"

// A player on a ranking, large or small. A tap opens that player's card: on the world boss's list the team for duels,
// if there is one, else what the hunter's record tells.
class RankingItem : public Component {
    COMPONENT(RankingItem, Component)

public:
    Part<Text> textName, textPoint;
    std::vector<Part<DeckPortrait>> monstList;
    FIELDS(textName, textPoint, monstList)
    HANDLERS(OnClickDetailInfo)

    virtual void UpdateData(const RankedPlayer& player);

protected:
    // Calls back when the record is in the caches, if this still shows the same player then.
    void AskForRecord(std::function<void()> arrived = [] {});

    RankedPlayer _player;

private:
    void OnClickDetailInfo();
    bool HasRecord() const;
    void ShowCard() const;

    bool _hasNoDuelTeam = false;
    RecordWait _wait;
};

// From the fourth place on.
class RankingListItem : public RankingItem {
    COMPONENT(RankingListItem, RankingItem)

public:
    Part<Text> textRank;
    Part<Image> iconTier;
    Part<DeckPortrait> _hunter;
    FIELDS(textRank, iconTier, _hunter)

    void UpdateData(const RankedPlayer& player) override;
};

// One of the best three, in person.
class RankingRankerItem : public RankingItem {
    COMPONENT(RankingRankerItem, RankingItem)

public:
    Part<Image> iconRank;
    Part<UITovik> uiTovik;
    FIELDS(iconRank, uiTovik)

    void UpdateData(const RankedPlayer& player) override;

private:
    void ShowRecord();
};
