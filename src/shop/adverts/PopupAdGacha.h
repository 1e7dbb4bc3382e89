#pragma once
#include "shop/summon/GachaKind.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"
#include "ui/widgets/Countdown.h"

// A free summon for watching an advert, once an hour: five steps that grow, then the first one as often as it is due.
class PopupAdGacha : public ZO_Dialog {
    COMPONENT(PopupAdGacha, ZO_Dialog)

public:
    struct PopupData {
        GachaCategory gachaCategory = GachaCategory::Monster;
        std::function<void(GachaType)> onAcceptAction;
    };
    static void Open(PopupData data) { Screens::Open<PopupAdGacha>(std::move(data)); }

    Part<PopupTitle> _popupTitle;
    Part<Image> _icon;
    std::vector<Part<Text>> _textSteps;  // the last is that without end
    std::vector<Part<Image>> _imageSteps;
    std::vector<Part<Text>> _textAmounts;
    Part<Text> _textReset;
    Part<Button> _buttonAccept;
    FIELDS(_popupTitle, _icon, _textSteps, _imageSteps, _textAmounts, _textReset, _buttonAccept)
    HANDLERS(OnClickAccept)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;
    void OnTurn(Turn) override;

private:
    const GachaKind& Kind() const { return GachaKind::Of(_popupData.gachaCategory); }
    const data_GachaShopInfo* FindStep() const;  // none when the adverts are not in the catalog
    void CheckForCount();
    void CheckForTime();
    void OnClickAccept();
    void OnShowRewardedAdCompleted(bool show);

    PopupData _popupData;
};
