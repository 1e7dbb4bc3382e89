#pragma once
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Base of the dialogs that are answered with yes or no. Every answer closes the dialog.
class QuestionDialog : public ZO_Dialog {
    COMPONENT(QuestionDialog, ZO_Dialog)

public:
    Part<PopupTitle> _popupTitle;
    FIELDS(_popupTitle)
    HANDLERS(OnClickAccept, OnClickDeny)

protected:
    struct Answers {
        NoParamCallback accept, deny, close;  // any may be missing
    };
    void Ask(Answers answers);  // in OnShow

private:
    void OnClickAccept() { Answer(_answers.accept); }
    void OnClickDeny() { Answer(_answers.deny); }

    Answers _answers;
};
