/*
 * A dialog for one title and one text. Open hands over a PopupData, OnSet keeps it in popupData,
 * and OnShow writes it into the parts from there.
 */
#pragma once
#include "engine/widgets/Text.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"

// One piece of the operators' news.
class PopupTitleNewsToast : public ZO_Dialog {
    COMPONENT(PopupTitleNewsToast, ZO_Dialog)

public:
    struct PopupData {
        std::string strTitle, strContents;
    };
    static void Open(PopupData data) { Screens::Open<PopupTitleNewsToast>(std::move(data)); }

    Part<PopupTitle> _popupTitle;
    Part<Text> textContents;
    FIELDS(_popupTitle, textContents)
    HANDLERS(OnClickClose)

    void OnSet(const std::any& data) override { Keep(data, popupData); }
    void OnShow() override;

private:
    void OnClickClose();

    PopupData popupData;
};
