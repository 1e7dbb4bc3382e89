#pragma once
#include "engine/widgets/Button.h"
#include "ui/widgets/ItemCard.h"

// The forge tab: what one copy of a U weapon takes.
class WeaponProduction : public Component {
    COMPONENT(WeaponProduction, Component)

public:
    Event<> onProduction;
    Part<Object> _goProduction, _goNonProduction;
    Part<ItemCard> _cardFrom, _cardMade;
    Part<Image> _iconWeapon;
    Part<Text> _textWeapon, _textEssence, _textGemCoin;
    Part<Button> _buttonProduct;
    FIELDS(onProduction, _goProduction, _goNonProduction, _cardFrom, _cardMade, _iconWeapon, _textWeapon, _textEssence,
           _textGemCoin, _buttonProduct)
    HANDLERS(OnClickProduct)

    void UpdateData(const data_WeaponInfo& weaponInfo);
    bool CanProduction() const { return _canProduction; }

private:
    void OnClickProduct();

    const data_WeaponInfo* _copied = nullptr;  // what is made, if the player has it already
    bool _canProduction = false;
};
