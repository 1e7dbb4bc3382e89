#pragma once
#include "community/ranking/DeckPortrait.h"
#include "community/ranking/RankedPlayer.h"

// The golden bar below a ranking: the player's own place and team, or what it takes to get a place.
class RankingMyInfo : public Component {
    COMPONENT(RankingMyInfo, Component)

public:
    Part<Text> _textRank, _textName, _textPoint;
    Part<Object> _goNoRank;
    Part<DeckPortrait> _hunter;
    std::vector<Part<DeckPortrait>> _team;
    FIELDS(_textRank, _textName, _textPoint, _goNoRank, _hunter, _team)

    void UpdateData(const RankedPlayer& me);
};
