#pragma once
#include "engine/widgets/Button.h"
#include "ui/dialogs/QuestionDialog.h"

// Tells the player something, or asks a question:
//
//     PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_RetreatTribe",
//                       .onAcceptCallback = [] { … }, .onDenyCallback = [] {}});
//
// One is open at a time, and a second request is dropped like that of any dialog.
class PopupToast : public QuestionDialog {
    COMPONENT(PopupToast, QuestionDialog)

public:
    // An alias is the key of a text; a message is shown as it is, and wins.
    struct PopupData {
        std::string titleAlias, titleMsg, contentsAlias, contentsMsg;
        std::string secondButtonAlias, firstButtonAlias;  // when empty, Cancel and OK
        std::function<void()> onAcceptCallback;
        std::function<void()> onDenyCallback;  // without it there is only one button
        std::function<void()> onCancelCallback;
        std::string picture;  // a sprite of what it is about, above the text

        std::string TitleMsg() const;
        std::string ConstentsMsg() const;
    };
    static void Show(PopupData data, DialogCallBackDelegate onClosed = nullptr);
    // For what the player must not miss: waits for other messages to be closed, and for a scene that is on its way.
    static void ShowAfterOthers(PopupData data, std::function<void()> onClosed = {});
    // Takes back a question whose time is over. Another one that is open stays.
    static void Withdraw(const std::string& contentsAlias);
    // For a failure after which the screens may show what is no longer so: when it is read, the story is loaded again.
    static void ShowAndReload(std::string contentsAlias);

    Part<Rect> _rtContents, _rtPicture;
    Part<Image> _imagePicture;
    Part<Text> _textContents;
    Part<Button> _acceptButton, _denyButton;
    FIELDS(_rtContents, _rtPicture, _imagePicture, _textContents, _acceptButton, _denyButton)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    PopupData _popupData;
};
