#pragma once
#include "engine/widgets/ProgressBar.h"
#include "hunter/weapons/WeaponPassive.h"

// How far the weapon is in its grade, and what the next level adds to each of its three bonuses.
class WeaponEnchantGrade : public Component {
    COMPONENT(WeaponEnchantGrade, Component)

public:
    Part<Text> _textNow, _textNext, _textGrade, _textLevel;
    Part<ProgressBar> _bar;
    Part<WeaponPassive> _plusAttack, _plusHave, _plusUse;
    FIELDS(_textNow, _textNext, _textGrade, _textLevel, _bar, _plusAttack, _plusHave, _plusUse)

    void UpdateData(const data_WeaponInfo& weaponInfo, const ZO_WeaponData& weapon);
};
