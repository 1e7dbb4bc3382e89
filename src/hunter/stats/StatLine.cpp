/*
 * Fills one line, and greys its picture when the value does not count.
 */
#include "hunter/stats/StatLine.h"

void StatLine::Show(Data data) {
    _icon->sprite = data.icon;
    _icon->grey = !data.counts;
    _textTitle->text = std::move(data.title);
    _textValue->text = std::move(data.value);
    Graphic::Switch(GetObject(), !data.counts);
}
