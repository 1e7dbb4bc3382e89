#pragma once
#include "engine/widgets/Button.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Tells the player something, or asks a question:
//
//     PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_RetreatTribe",
//                       .onAcceptCallback = [] { … }, .onDenyCallback = [] {}});
//
// One is open at a time, and a second request is dropped like that of any dialog.
class PopupToast : public ZO_Dialog {
    COMPONENT(PopupToast, ZO_Dialog)

public:
    // An alias is the key of a text; a message is shown as it is, and wins.
    struct PopupData {
        std::string titleAlias, titleMsg, contentsAlias, contentsMsg;
        std::string secondButtonAlias, firstButtonAlias;  // when empty, Cancel and OK
        std::function<void()> onAcceptCallback;
        std::function<void()> onDenyCallback;  // without it there is only one button
        std::function<void()> onCancelCallback;

        std::string TitleMsg() const;
        std::string ConstentsMsg() const;
    };
    static void Show(PopupData data, DialogCallBackDelegate onClosed = nullptr);
    // For what the player must not miss: waits for other messages to be closed, and for a scene that is on its way.
    static void ShowAfterOthers(PopupData data, std::function<void()> onClosed = {});
    // For a failure after which the screens may show what is no longer so: when it is read, the story is loaded again.
    static void ShowAndReload(std::string contentsAlias);

    Part<PopupTitle> _popupTitle;
    Part<Rect> _rtContents;
    Part<Text> _textContents;
    Part<Button> _acceptButton, _denyButton;
    FIELDS(_popupTitle, _rtContents, _textContents, _acceptButton, _denyButton)
    HANDLERS(OnClickAccept, OnClickDeny)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnClickAccept() { Answer(_popupData.onAcceptCallback); }
    void OnClickDeny() { Answer(_popupData.onDenyCallback); }
    void OnClickClose() { Answer(_popupData.onCancelCallback); }
    void Answer(std::function<void()> callback);

    PopupData _popupData;
};
