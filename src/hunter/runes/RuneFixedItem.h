#pragma once
#include "engine/widgets/Toggle.h"
#include "records/tables/Equipment.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/RedDot.h"

// One stone in the ring of the rune screen. That of the type Prime01 shows whichever prime rune is the current one.
class RuneFixedItem : public Toggle {
    COMPONENT(RuneFixedItem, Toggle)

public:
    data_RuneInfo::Type type{};
    Part<Image> _icon;
    Part<Text> _textValue;
    Part<RedDot> _notice;
    Part<Spark> _spark;
    FIELDS(type, _icon, _textValue, _notice, _spark)

    void UpdateText(data_RuneInfo::Type selected);
};
