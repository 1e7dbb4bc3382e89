#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// The terms that Korean players accept before their first sign-in. Only the start button leads on, and only once both
// required ones are ticked.
class PopupTerms : public ZO_Dialog {
    COMPONENT(PopupTerms, ZO_Dialog)

public:
    // Goes on at once for everybody else.
    static void DoCheckTermsOfUsePopup(std::function<void()> callback);

    Part<PopupTitle> _popupTitle;
    Part<Toggle> toggleAllAgree, toggleGameService, togglePersonalData;
    Part<Button> startButton;
    FIELDS(_popupTitle, toggleAllAgree, toggleGameService, togglePersonalData, startButton)
    HANDLERS(OnAllAgree, OnRequired, OnClickStart, OnClickGameService, OnClickPersonalData)

    void OnShow() override;

private:
    void OnAllAgree(bool isOn);
    void OnRequired(bool isOn);
    void OnClickStart();
    void OnClickClose();
    void OnClickGameService();
    void OnClickPersonalData();
    void AllCheck();

    bool isAllCheck = false;
};
