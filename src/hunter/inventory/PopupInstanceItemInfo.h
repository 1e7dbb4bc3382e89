/*
 * Declares a dialog that carries its own data: Open passes a PopupData along, OnSet stores it, and
 * OnShow reads it, so the data has to be set before the dialog is shown.
 */
#pragma once
#include "engine/widgets/Text.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"

// Shows the name of something precious, in its shine.
class PopupInstanceItemInfo : public ZO_Dialog {
    COMPONENT(PopupInstanceItemInfo, ZO_Dialog)

public:
    struct PopupData {
        // The title is a key to translate; the contents are shown as given, so the caller passes
        // finished text.
        std::string titleAlias, strContents;
    };
    static void Open(PopupData data) { Screens::Open<PopupInstanceItemInfo>(std::move(data)); }

    Part<PopupTitle> _popupTitle;
    Part<Text> _textItemName;
    FIELDS(_popupTitle, _textItemName)
    HANDLERS(OnClickClose)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnClickClose();

    PopupData _popupData;
};
