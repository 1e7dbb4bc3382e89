#pragma once
#include "shop/summon/GachaKind.h"
#include "shop/summon/GachaResultList.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/PriceButton.h"

// Deals and turns the cards of a summon or of opened eggs. It only shows: they are the player's already.
class PopupGachaResult : public ZO_Dialog {
    COMPONENT(PopupGachaResult, ZO_Dialog)

public:
    INNER_ENUM(ContentsType, Gacha, Egg)
    struct PopupData {
        ContentsType contentsType = ContentsType::Gacha;
        GachaCategory gachaCategory = GachaCategory::Monster;
        GachaMoneyType gachsMoneyType = GachaMoneyType::No;
        int rewardCoin = 0;
        std::function<void()> onPlayAgainCallback;
        std::vector<int> resultList;
        int price = 0;  // of playing again
    };
    // Waits until the result before it has been closed.
    static void Show(PopupData data);

    Part<PopupTitle> _popupTitle;
    Part<GachaResultList> _list;
    Part<PriceButton> _buttonAgain;
    Part<Button> _buttonClose, _buttonShow;  // once all cards lie open, one of them is enough
    FIELDS(_popupTitle, _list, _buttonAgain, _buttonClose, _buttonShow)
    HANDLERS(OnClickGachaAgin, OnClickShow, OnClickSkip, OnClickCancel)

    void OnSet(const std::any& data) override;
    void OnShow() override;
    void OnHide() override { _list->OnHide(); }

private:
    void OnWorkingDone() { ShowDone(true); }
    void ShowDone(bool isDone);
    void OnClickGachaAgin();
    void OnClickShow();
    void OnClickSkip() { OnClickShow(); }
    void OnClickCancel();
    void DoShowMegaphone(int id) const;

    PopupData _popupData;
    bool _isAnimationDone = false;
};
