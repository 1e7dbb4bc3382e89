#include "modes/adventure/AdventureAreaItem.h"

#include "engine/text/Localisation.h"

void AdventureAreaItem::UpdateData(int area, int nextArea) {
    text->text = Localisation::Translate("Etc/str_AdventureArea", area + 1);
    image->colour = Colour::Hex(area > nextArea ? 0xa9a3bd : 0xffd75e);
    _goCleared->SetActive(area < nextArea);
}
