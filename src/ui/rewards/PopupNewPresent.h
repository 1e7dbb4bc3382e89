#pragma once
#include "engine/routines/Routine.h"
#include "records/tables/Mails.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"

// Presents that have just arrived by mail, one at a time. A tap goes on to the next; the back key skips the rest.
class PopupNewPresent : public ZO_Dialog {
    COMPONENT(PopupNewPresent, ZO_Dialog)

public:
    static constexpr float DEFAULT_WAITTIME = 5;
    struct PopupData {
        std::vector<data_MailInfo> mailInfos;
    };
    static void Open(PopupData data) { Screens::Open<PopupNewPresent>(std::move(data)); }

    Part<PopupTitle> _popupTitle;
    Part<Object> _rtContents, _effectBigbang;
    Part<Image> _imageItem;
    Part<Text> _textItem;
    FIELDS(_popupTitle, _rtContents, _effectBigbang, _imageItem, _textItem)
    HANDLERS(OnClickCancel)

    void OnClickCancel();

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void ShowPopup();
    void SetContent();
    Routine IECloseTime(float waitTime);

    PopupData _popupData;
    size_t _idx = 0;
    Routine _IECloseTime;
};
