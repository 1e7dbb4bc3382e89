#include "shop/store/ShopInfoListItem.h"

#include "engine/scene/Object.h"
#include "engine/text/Localisation.h"

void ShopInfoListItem::UpdateData(const Look& look, bool isSelected) {
    GetObject().name = look.name;
    _textTitle->text = Localisation::Translate(look.titleAlias);
    _icon->sprite = look.icon;
    _tile->sprite = look.tile;
    _icon->GetObject().SetScale(look.tile.empty() ? 1.5f : 1);  // without a tile it has all its room
    Graphic::Switch(GetObject(), isSelected);
}
