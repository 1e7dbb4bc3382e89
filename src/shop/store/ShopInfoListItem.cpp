#include "shop/store/ShopInfoListItem.h"

#include "engine/scene/Object.h"
#include "engine/text/Localisation.h"

void ShopInfoListItem::UpdateData(const Look& look, bool isSelected) {
    GetObject().name = look.name;
    _textTitle->text = Localisation::Translate(look.titleAlias);
    _icon->sprite = look.icon;
    Graphic::Switch(GetObject(), isSelected);
}
