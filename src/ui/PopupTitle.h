#pragma once
#include "engine/widgets/Button.h"

// The title band of a dialog; it grows with its text. Its close button asks whoever opened the dialog.
class PopupTitle : public Component {
    COMPONENT(PopupTitle, Component)

public:
    Part<Rect> _rtTitleDeco;
    Part<Text> _textTitle;
    Part<Button> _buttonClose;
    std::function<void()> _callback;
    FIELDS(_rtTitleDeco, _textTitle, _buttonClose)

    void SetTitleText(std::string text);
    void AddCloseEvent(std::function<void()> callback) { _callback = std::move(callback); }  // replaces the one before
    void SetCloseButton(bool isOn);

    void OnEnable() override;
    void OnDisable() override;

private:
    void OnClickClose();
    void OnTitleChange();
};
