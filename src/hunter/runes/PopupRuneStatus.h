#pragma once
#include "engine/view/SpriteEffect.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// What all runes together give, with what is staged on the rune screen.
class PopupRuneStatus : public ZO_Dialog {
    COMPONENT(PopupRuneStatus, ZO_Dialog)

public:
    Part<PopupTitle> _popupTitle;
    Part<CellList> _list;
    Part<SpriteEffect> _greatRune;
    FIELDS(_popupTitle, _list, _greatRune)

    // A bonus as its kind is written, which the key of its title names: core values are no percentages.
    static std::string ValueText(std::string_view title, float value);

    void OnShow() override;
};
