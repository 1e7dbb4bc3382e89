#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// A line on paper: a picture, what it is about, and a value.
class StatLine : public Component {
    COMPONENT(StatLine, Component)

public:
    struct Data {
        const char* icon;
        std::string title, value;
        bool counts;  // a line that adds nothing yet is pale
    };

    Part<Image> _icon;
    Part<Text> _textTitle, _textValue;
    FIELDS(_icon, _textTitle, _textValue)

    void Show(Data data);
};
