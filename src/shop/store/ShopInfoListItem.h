#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "ui/widgets/RedDot.h"

// A tab in the column of the shop or of the passes.
class ShopInfoListItem : public Component {
    COMPONENT(ShopInfoListItem, Component)

public:
    Part<Text> _textTitle;
    Part<Image> _icon;
    Part<RedDot> _notice;
    FIELDS(_textTitle, _icon, _notice)

    struct Look {
        std::string_view name, titleAlias, icon;
    };
    void UpdateData(const Look& look, bool isSelected);
};
