/*
 * Fits the decoration to the title: a preferred text width of 200 gives 280 by 40.
 */
#include "ui/PopupTitle.h"

void PopupTitle::OnTitleChange() {
    if (_rtTitleDeco) _rtTitleDeco->SetSize({_textTitle->PreferredSize().x + 80, 40});
}
