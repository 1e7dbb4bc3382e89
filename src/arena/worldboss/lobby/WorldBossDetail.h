#pragma once
#include "arena/worldboss/WorldBossGrade.h"
#include "ui/widgets/CellList.h"

struct LeaderboardEntry;

// A strength that the boss may have; lit when it has it today.
class WorldBossPassiveItem : public Component {
    COMPONENT(WorldBossPassiveItem, Component)

public:
    Part<Text> _textName, _textAmount;
    Part<Image> _icon;
    Part<Object> _today;
    FIELDS(_textName, _textAmount, _icon, _today)

    void UpdateData(const data_WorldBossBuffInfo& row, float value, bool appliesToday);
};

// The lobby's first tab: where the player stands today, and what the boss has to set against the team.
class WorldBossDetail : public Component {
    COMPONENT(WorldBossDetail, Component)

public:
    Part<Text> _textName, _textScore;
    Part<WorldBossGrade> _grade;
    Part<CellList> _passives;
    FIELDS(_textName, _textScore, _grade, _passives)

    void OnUpdate() override;
    void UpdateData();
    void SetBuff();

private:
    void UpdateStanding();
    void ShowStanding(const LeaderboardEntry* entry);

    bool _isBehind = false;  // a score is still on its way to the ranking
};
