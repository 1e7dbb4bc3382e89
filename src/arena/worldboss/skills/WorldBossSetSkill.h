#pragma once
#include "engine/widgets/Image.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/CellList.h"

// A skill in the picker.
class WorldBossSkillSetListItem : public Component {
    COMPONENT(WorldBossSkillSetListItem, Component)

public:
    Part<Image> _icon;
    Part<Object> _blocked;
    FIELDS(_icon, _blocked)

    void UpdateData(const data_WorldBossSkillInfo& row) { _icon->sprite = row.skillRes; }
    void SetBlock(bool isSelected) { _blocked->SetActive(isSelected); }  // it is in the chosen slot already
};

// The three slots that go into battle, and the picker that fills one. A skill from another slot changes places.
class WorldBossSetSkill : public Component {
    COMPONENT(WorldBossSetSkill, Component)

public:
    std::vector<Part<Image>> _slotIcons;
    std::vector<Part<Object>> _slotMarkers;
    Part<Object> _picker;  // with the blocker around it
    Part<CellList> _list;
    FIELDS(_slotIcons, _slotMarkers, _picker, _list)
    HANDLERS(ShowSkillList, OnClickItem, OnClickBlock)

    void UpdateData(std::function<void()> onChange, std::function<void(int index)> onJump);

private:
    static constexpr int kNoSlot = -1;

    void ShowSkillList(int slot);
    void OnClickItem(int index);
    void OnClickBlock() { Select(kNoSlot); }
    void Select(int slot);

    std::vector<int> _ids;
    int curSelectSlotNumber = kNoSlot;
    std::function<void()> _onChange;
    std::function<void(int index)> _onJump;
};
