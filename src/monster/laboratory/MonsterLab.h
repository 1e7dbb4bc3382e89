#pragma once
#include "engine/widgets/Toggle.h"
#include "monster/laboratory/LabTree.h"
#include "monster/laboratory/MonsterLabList.h"

// The nodes of one class, as a tree to look at and a list to act on, and the points that are free.
class MonsterLab : public Component {
    COMPONENT(MonsterLab, Component)

public:
    using Type = data_monsterLapInfo::Type;
    Type tabType = Type::Melee;  // stays from one opening to the next

    Part<Text> _textLvPoint;
    std::vector<Part<Toggle>> _toggles;  // by Type
    Part<MonsterLabList> _list;
    Part<LabTree> _tree;
    FIELDS(_textLvPoint, _toggles, _list, _tree)
    HANDLERS(OnToggleMelee, OnToggleRange, OnToggleTanker, OnToggleCommon)

    void Init();
    void OnUpdate() override;

private:
    void OnToggleMelee(bool isOn) { OnToggle(isOn, Type::Melee); }
    void OnToggleRange(bool isOn) { OnToggle(isOn, Type::Range); }
    void OnToggleTanker(bool isOn) { OnToggle(isOn, Type::Tanker); }
    void OnToggleCommon(bool isOn) { OnToggle(isOn, Type::Common); }
    void OnToggle(bool isOn, Type type);
    void ChangeList(Type type);
    bool DoUpgradeMonsterLabData(int id, int count);
    void DoResetMonsterLabData(int id);
    void Refresh();
    void SetTextLvPoint();

    int _shownPoints = 0;
};
