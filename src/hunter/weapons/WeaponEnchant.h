#pragma once
#include "records/saved/ZO_WeaponInventory.h"
#include "records/tables/Equipment.h"
#include "ui/widgets/PriceButton.h"

// The two buttons of the enchant tab. Held, the enchant button repeats, and after a while takes five levels at a time.
class WeaponEnchant : public Component {
    COMPONENT(WeaponEnchant, Component)

public:
    Event<> onUse;
    Event<int> onEnchant;  // so many levels
    Part<PriceButton> _buttonEnchant;
    Part<Button> _buttonUse;
    Part<Object> _goEssence;
    Part<Text> _textEssence;
    FIELDS(onUse, onEnchant, _buttonEnchant, _buttonUse, _goEssence, _textEssence)
    HANDLERS(OnClickUse, OnClickEnchant)

    void UpdateData(const data_WeaponInfo& weaponInfo, const ZO_WeaponData* weaponData);
    void Celebrate() { _buttonEnchant->Celebrate(); }

private:
    void OnClickUse();
    void OnClickEnchant();

    bool _own = false;
    bool _canUse = false;
};
