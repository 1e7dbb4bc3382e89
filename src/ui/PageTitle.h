#pragma once
#include "engine/widgets/Button.h"

// The title bar of a page that fills the screen. Its back button asks the page.
class PageTitle : public Component {
    COMPONENT(PageTitle, Component)

public:
    Part<Text> _textTitle;
    Part<Button> _buttonClose;
    FIELDS(_textTitle, _buttonClose)

    void SetTitleText(std::string text) { _textTitle->text = std::move(text); }
    void AddCloseEvent(std::function<void()> callback) { _callback = std::move(callback); }  // replaces the one before

    void OnEnable() override;
    void OnDisable() override;

private:
    void OnClickCancel();
    std::function<void()> _callback;
};
