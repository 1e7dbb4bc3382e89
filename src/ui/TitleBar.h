#pragma once
#include "engine/widgets/Button.h"

// The name of a screen, and its way out. The button closes nothing by itself: it asks the screen.
class TitleBar : public Component {
    COMPONENT(TitleBar, Component)

public:
    Part<Text> _textTitle;
    Part<Button> _buttonClose;
    FIELDS(_textTitle, _buttonClose)

    void SetTitleText(std::string text);
    void AddCloseEvent(std::function<void()> callback) { _callback = std::move(callback); }  // replaces the one before
    void SetCloseButton(bool isOn);

    void OnEnable() override;
    void OnDisable() override;

private:
    virtual void OnTitleChange() {}
    void OnClickClose();

    std::function<void()> _callback;
};
