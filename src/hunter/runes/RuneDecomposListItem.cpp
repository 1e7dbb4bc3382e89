/*
 * Ties one slider to the held amount of one kind of piece, and tells listeners whenever the choice
 * changes.
 */
#include "hunter/runes/RuneDecomposListItem.h"

#include <cmath>

#include "backend/Staging.h"

void RuneDecomposListItem::Init() {
    if (const data_ItemType* item = data_ItemType::Find(kind)) _icon->sprite = item->res;
    _held = int(Staging::Balance(kind));
    _slider->interactable = _held > 0;
    _slider->SetLimits(0, float(_held));
    _slider->Set(float(_held));
}

void RuneDecomposListItem::OnValueChange(float value) {
    // Rounds to the nearest whole piece, so 2.9999 counts as 3.
    _selected = std::min(_held, int(std::lrint(value)));
    _textHeld->text = std::to_string(_held - _selected);
    _textSelected->text = std::to_string(_selected);
    // Raised last, so that a listener calling GetDecomposValue gets the new number.
    changed.Raise();
}
