#pragma once
#include "engine/scene/Rect.h"
#include "engine/widgets/Text.h"

// A text that rises and is gone. It is no dialog, so any number can be on the screen.
class PanelSimpleInstanceToast : public Component {
    COMPONENT(PanelSimpleInstanceToast, Component)

public:
    // Without a parent it lies over the HUD.
    static void DoShowMessage(const std::string& strMsg, Object* parent = nullptr);

    Part<Text> _textMessage;
    Part<Rect> _rtMove;
    FIELDS(_textMessage, _rtMove)

private:
    void ShowMessage(const std::string& strMsg);
};
