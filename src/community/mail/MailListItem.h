#pragma once
#include "records/saved/ZO_MailBox.h"
#include "ui/widgets/RewardRow.h"

// One mail: what it holds, who it is from, and how long it is kept.
class MailListItem : public Component {
    COMPONENT(MailListItem, Component)

public:
    Part<RewardRow> _rewards;
    Part<Text> _textTitle, _textRewards, _textExpiry;
    FIELDS(_rewards, _textTitle, _textRewards, _textExpiry)

    void UpdateData(const ZO_MailData& mail);
};
