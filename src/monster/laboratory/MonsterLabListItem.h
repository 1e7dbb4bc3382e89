/*
 * Declares the cell that shows one node and passes its clicks to whoever built it.
 */
#pragma once
#include "engine/widgets/ProgressBar.h"
#include "records/tables/Monsters.h"
#include "ui/widgets/PriceButton.h"

// One node of the laboratory, as the working copy has it.
class MonsterLabListItem : public Component {
    COMPONENT(MonsterLabListItem, Component)

public:
    std::function<bool(int id, int count)> onCellClickedUpgrade;  // answers whether the node rose
    // Called only after the player has accepted and the diamonds suffice. Both callbacks must be
    // set before the first click, as calling an empty std::function throws.
    std::function<void(int id)> onCellClickedReset;

    Part<Image> _icon;
    Part<Text> _textName, _textLevel, _textDesc, _textCondition;
    Part<ProgressBar> _bar;
    Part<Object> _buttons, _lock;
    Part<Button> _buttonReset;
    Part<PriceButton> _buttonUpgrade;
    FIELDS(_icon, _textName, _textLevel, _textDesc, _textCondition, _bar, _buttons, _lock, _buttonReset, _buttonUpgrade)
    HANDLERS(OnClickUpgrade, OnShortOfPoints, OnClickReset)

    void UpdateData(const data_monsterLapInfo& monsterLapInfo);

private:
    void SetTextCondition();
    void SetTextDesc(int level);
    void OnClickUpgrade();
    void OnShortOfPoints();
    void OnClickReset();

    // Null until UpdateData, and the click handlers read it unchecked.
    const data_monsterLapInfo* _row = nullptr;
};
