#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "services/BackendService.h"

// Somebody's standing among the duellists: tier, rank, name and points.
class PvpPlayerInfo : public Component {
    COMPONENT(PvpPlayerInfo, Component)

public:
    Part<Image> _iconTier;
    Part<Text> _textRank, _textName, _textPoint;
    FIELDS(_iconTier, _textRank, _textName, _textPoint)

    void UpdateData(const LeaderboardEntry& entry);
    void ShowUnranked(const std::string& name);
};
