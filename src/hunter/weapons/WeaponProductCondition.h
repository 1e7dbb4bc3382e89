#pragma once
#include "engine/widgets/Button.h"
#include "ui/widgets/ItemCard.h"

// Lies over the tabs while the selected U weapon is not owned: how far the weapon that it is forged from must come.
class WeaponProductCondition : public Component {
    COMPONENT(WeaponProductCondition, Component)

public:
    Event<> goProduction;
    Part<Text> _textTitle, _textLevel, _textPoten;
    Part<ItemCard> _card;
    Part<Button> _buttonProduct;
    FIELDS(goProduction, _textTitle, _textLevel, _textPoten, _card, _buttonProduct)
    HANDLERS(OnClickProduct)

    void UpdateData(const data_WeaponInfo& weaponInfo, const data_WeaponProductionInfo& production);

private:
    void OnClickProduct();

    bool _isProduct = false;
};
