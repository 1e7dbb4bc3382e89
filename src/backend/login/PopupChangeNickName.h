#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"

// The player chooses the name that others see. A new player can't leave before there is one; a later change costs
// diamonds.
class PopupChangeNickName : public ZO_Dialog {
    COMPONENT(PopupChangeNickName, ZO_Dialog)

public:
    enum class CallState { Option, NewUser };
    enum class State { None, DoneDia, DoneNewUser, ShortDia, Filter, ShortName, Same, OtherSame };

    struct PopupData {
        std::function<void()> callback;  // the backend has taken the name
        CallState callState = CallState::Option;
    };
    static void Open(PopupData data) { Screens::Open<PopupChangeNickName>(std::move(data)); }

    Part<PopupTitle> _popupTitle;
    Part<Object> _goTint;
    Part<Rect> _rtContents;
    Part<InputField> _inputFieldNickName;
    Part<Object> _goPrice, _goStart;  // the buttons of the two cases
    FIELDS(_popupTitle, _goTint, _rtContents, _inputFieldNickName, _goPrice, _goStart)
    HANDLERS(OnInputChanged, OnClickChangeNickName)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnInputChanged(std::string text);
    void OnClickChangeNickName();
    void OnClickCancel();
    void GetFilter();
    State CheckNickName() const;
    void OnPopupToast(State state);
    void SendName();
    void DoChangeNickName(int errorCode);
    bool IsNewUser() const { return _popupData.callState == CallState::NewUser; }

    PopupData _popupData;
    std::vector<std::string> _filterList;
};
