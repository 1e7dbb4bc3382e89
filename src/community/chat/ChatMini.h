#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Text.h"

// The closed chat's one line: the newest row, for a few seconds.
class ChatMini : public Component {
    COMPONENT(ChatMini, Component)

public:
    Part<Rect> _rtLine;
    Part<Text> textMessge;
    FIELDS(_rtLine, textMessge)

    void AddNewRow(const std::string& text);  // passed over while the line is not on the screen
    void ClearLow();

    void OnDisable() override { ClearLow(); }

private:
    Routine IEShowMessage();
    Routine _IEShowMessage;
};
