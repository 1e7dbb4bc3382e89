#pragma once
#include "engine/scene/Rect.h"
#include "engine/widgets/Text.h"

// A label whose background is as large as its text and a margin. The text may not grow beyond its own rectangle.
class UITextBG : public Component {
    COMPONENT(UITextBG, Component)

public:
    Part<Rect> _rtTextBG;
    Part<Text> _text;
    float _preferredWidth = 0, _preferredHeight = 0;  // margins
    FIELDS(_rtTextBG, _text, _preferredWidth, _preferredHeight)

    void SetText(std::string text);
    void OnStart() override { Resize(); }

protected:
    virtual Vec2 Wanted();
    void Resize();
    float _width = 0, _height = 0;
};
