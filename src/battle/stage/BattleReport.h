#pragma once
#include "battle/scenery/UIBotIcon.h"
#include "battle/stage/ZO_BattleReport.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"

// A member of the team and the damage that it has dealt.
class BattleReportItem : public Component {
    COMPONENT(BattleReportItem, Component)

public:
    Part<UIBotIcon> _botIcon;
    Part<Text> _textDamage;
    Part<ProgressBar> _share;  // beside the strongest
    FIELDS(_botIcon, _textDamage, _share)

    double _damage = 0;

    void UpdateData(const data_MonsterInfo& monster);
    void UpdateDamage(double damage);
};

// Who deals how much, while the player wants to know. A row begins at 0 and shows the whole stage's damage from that
// member's next hit on.
class BattleReport : public Component {
    COMPONENT(BattleReport, Component)

public:
    std::vector<Part<BattleReportItem>> battleReportItem;
    FIELDS(battleReportItem)
    HANDLERS(OnClickClose)

    void Show(ZO_BattleReport& report);
    void OnClickClose();

private:
    void OnDealDamage(int index, double total);
};
