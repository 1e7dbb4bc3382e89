#pragma once
#include "ui/TitleBar.h"

// The title band of a dialog; it grows with its text.
class PopupTitle : public TitleBar {
    COMPONENT(PopupTitle, TitleBar)

public:
    Part<Rect> _rtTitleDeco;
    FIELDS(_rtTitleDeco)

private:
    void OnTitleChange() override;
};
