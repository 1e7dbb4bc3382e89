#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/Rect.h"
#include "engine/widgets/Text.h"

// A label whose plate is as wide as its words.
class TestUIText : public Component {
    COMPONENT(TestUIText, Component)

public:
    Part<Rect> rtTextBG;
    Part<Text> label;
    float preferredHeight = 40, preferredWidth = 30;  // of the plate; what it has more than the words
    FIELDS(rtTextBG, label, preferredHeight, preferredWidth)

    void SetText(std::string text);
    float Width() const { return rtTextBG->Size().x; }
    void OnStart() override { SetText(label->text); }
};

// Tries such a label out as the last line of a chat.
class TestTalk : public Component {
    COMPONENT(TestTalk, Component)

public:
    Part<TestUIText> textMessge;
    std::string str;  // the first line
    FIELDS(textMessge, str)

    void AddNewRow(std::string text);
    void ClearLow() { textMessge->SetText(""); }
    void HideMessage();  // in five seconds
    void OnStart() override { AddNewRow(str); }

private:
    Routine IEHide();

    Routine _hiding;
};
