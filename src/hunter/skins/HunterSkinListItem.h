#pragma once
#include "records/tables/Hunter.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/UITovik.h"

// The card of one look: the hunter in it, what it gives, and the button that buys it or puts it on.
class HunterSkinListItem : public Component {
    COMPONENT(HunterSkinListItem, Component)

public:
    std::function<void()> onWear, onPurchase;

    Part<UITovik> _uITovik;
    Part<Object> _window;
    Part<Text> _textTitle, _textSubTitle, _textAddGoods;
    Part<Object> _goWorn, _goAddGoods;
    Part<Button> _buttonWear;
    Part<PriceButton> _buttonBuy;
    FIELDS(_uITovik, _window, _textTitle, _textSubTitle, _textAddGoods, _goWorn, _goAddGoods, _buttonWear, _buttonBuy)
    HANDLERS(OnClickWear, OnClickPurchase)

    void UpdateData(int lookId);  // a skin, or the first costume

private:
    void ShowPrice(const data_HunterSkinInfo& skin);
    void OnClickWear() { onWear(); }
    void OnClickPurchase() { onPurchase(); }
};
