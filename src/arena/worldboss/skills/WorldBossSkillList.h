#pragma once
#include "records/tables/SideModes.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/PriceButton.h"

// One skill in the lobby: what it does now and with its next level, and the button that spends a book on it.
class WorldBossSkillListItem : public Component {
    COMPONENT(WorldBossSkillListItem, Component)

public:
    Part<Image> _icon;
    Part<Text> _textName, _textLevel, _textDesc, _textCount, _textReload;
    Part<PriceButton> _buttonEnchant;
    Part<Spark> _powerUp;
    FIELDS(_icon, _textName, _textLevel, _textDesc, _textCount, _textReload, _buttonEnchant, _powerUp)
    HANDLERS(OnClickItem, OnShortOfBooks)

    std::function<bool(int skillId)> onEnchant;  // answers whether it was staged
    std::function<void()> onShort;

    void UpdateData(const data_WorldBossSkillInfo& row);

private:
    void SetContent();
    std::string Describe(int level) const;
    void OnClickItem();
    void OnShortOfBooks();

    const data_WorldBossSkillInfo* _row = nullptr;
};

// All skills, as the lobby's working copy has them.
class WorldBossSkillList : public CellList {
    COMPONENT(WorldBossSkillList, CellList)

public:
    void Build(std::function<bool(int skillId)> onEnchant, std::function<void()> onShort);
    void DoJumpSkillList(int index) { JumpTo(index, 0); }
};
