#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"

// Asks for a line of four letters or more.
class PopupTextInput : public ZO_Dialog {
    COMPONENT(PopupTextInput, ZO_Dialog)

public:
    struct PopupData {
        std::string titleAlias;
        std::function<void(const std::string&)> onConfirmCallback;
    };
    static void Open(PopupData data) { Screens::Open<PopupTextInput>(std::move(data)); }

    Part<PopupTitle> popupTile;
    Part<InputField> inputField;
    Part<Button> button;
    FIELDS(popupTile, inputField, button)
    HANDLERS(OnValueChange, OnClickCinfrom)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    bool IsLongEnough() const;
    void OnValueChange();
    void OnClickCinfrom();
    void OnClickCancel();

    PopupData _popupData;
};
