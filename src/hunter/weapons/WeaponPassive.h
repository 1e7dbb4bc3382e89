#pragma once
#include "engine/widgets/Text.h"
#include "records/saved/ZO_WeaponInventory.h"
#include "records/tables/Equipment.h"

// One bonus of a weapon, as the fight counts it. With `_textNext` it also shows what one more level makes of it.
class WeaponPassive : public Component {
    COMPONENT(WeaponPassive, Component)

public:
    Part<Text> _textName, _textValue, _textNext, _textPlus;
    FIELDS(_textName, _textValue, _textNext, _textPlus)

    void UpdatePassive(const data_WeaponInfo& weaponInfo, const ZO_WeaponData& weapon, PassiveType type);

    static std::string BuildStringData(PassiveType type, float value);  // "+12.5%"
};
