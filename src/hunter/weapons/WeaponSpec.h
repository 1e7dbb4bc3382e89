#pragma once
#include "hunter/weapons/WeaponPassive.h"

// The selected weapon's level, and what it gives while it is owned and while it is in the hunter's hand.
class WeaponSpec : public Component {
    COMPONENT(WeaponSpec, Component)

public:
    Part<Text> _textLevel, _textPoten;
    Part<WeaponPassive> _attackHave, _attackUse, _weaponPassiveHave, _weaponPassiveUse;
    FIELDS(_textLevel, _textPoten, _attackHave, _attackUse, _weaponPassiveHave, _weaponPassiveUse)

    void UpdateData(const data_WeaponInfo& weaponInfo, const ZO_WeaponData& weapon);
};
