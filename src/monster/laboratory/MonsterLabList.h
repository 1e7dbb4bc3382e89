#pragma once
#include "records/tables/Monsters.h"
#include "ui/widgets/CellList.h"

// The nodes of one class. Before the first level of a node that can't be reset it asks, once an opening.
class MonsterLabList : public CellList {
    COMPONENT(MonsterLabList, CellList)

public:
    void Init(std::function<bool(int id, int count)> doUpgradeCallback, std::function<void(int id)> doResetCallback);
    void Build(const std::vector<const data_monsterLapInfo*>& rows);

private:
    bool OnClickUpgrade(int id, int count);
    void OnClickWarning(const data_monsterLapInfo& row);
    void DoUpgradeResetItem(const data_monsterLapInfo& row);

    std::function<bool(int, int)> _doUpgradeCallback;
    std::function<void(int)> _doResetCallback;
    std::vector<data_monsterLapInfo::Category> _acceptedWarnings;
};
