#pragma once
#include "engine/layout/ListView.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"

// The Skills tab: a line for each of the up to four things that a monster can learn to do better.
class MonsterSkillList : public ListView, private ListSource {
    COMPONENT(MonsterSkillList, ListView)

public:
    static constexpr float HEIGHT_SIZE_NORMAL = 110, HEIGHT_SIZE_SECOND_SKILL = 130;

    std::function<void(MonsterSkillType)> onCellClicked;

    // For the monster that it shows already, the lines stay where they are.
    void Build(const data_MonsterInfo& monsterInfo);

private:
    int GetNumberOfCells(ListView&) override { return int(_rows.size()); }
    float GetCellViewSize(ListView&, int dataIndex) override;
    ListCell* GetCellView(ListView&, int dataIndex, int) override;

    const data_MonsterInfo* _monsterInfo = nullptr;
    std::vector<MonsterSkillType> _rows;
};
