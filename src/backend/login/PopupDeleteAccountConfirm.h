/*
 * Carries a decision from the caller to the dialog and back. Open hands over a PopupData with
 * wording, phrase and callbacks, OnSet keeps it, and OnShow lays it out. Typing goes through
 * OnInputChanged, which unlocks the confirm button.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"

// A decision without a way back: the player types a phrase before it can be confirmed.
class PopupDeleteAccountConfirm : public ZO_Dialog {
    COMPONENT(PopupDeleteAccountConfirm, ZO_Dialog)

public:
    struct PopupData {
        std::function<void()> confirmCallback, cancelCallback;
        std::string titleMsg, noticeMsg, confirmText, cancelText;
        std::string typingMsg;  // to be typed exactly
        // With the defaults neither a cancel nor a close button shows, so a caller must switch on
        // a way out.
        bool showTypingMsg = false, showCancelButton = false, showCloseButton = false;
    };
    static void Open(PopupData data) { Screens::Open<PopupDeleteAccountConfirm>(std::move(data)); }

    Part<PopupTitle> _popupTitle;
    Part<Text> _textMsgText, _textAgreeText;
    Part<InputField> _inputFieldAgree;
    Part<Button> _button, _cancelButton;
    FIELDS(_popupTitle, _textMsgText, _textAgreeText, _inputFieldAgree, _button, _cancelButton)
    HANDLERS(OnInputChanged, OnClickConfirm, OnClickCancel)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnInputChanged(std::string text);
    void OnClickConfirm() { Answer(_popupData.confirmCallback); }
    // The title's close event ends here too, so both ways out share cancelCallback.
    void OnClickCancel() { Answer(_popupData.cancelCallback); }

    PopupData _popupData;
};
