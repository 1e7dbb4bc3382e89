#pragma once
#include "records/ShopOffer.h"
#include "ui/widgets/PriceButton.h"

// The card of a product, whatever it is paid with. It only shows: cards come and go while a purchase runs.
class ShopProductListItem : public Component {
    COMPONENT(ShopProductListItem, Component)

public:
    Part<Text> _textTitle, _textSubTitle, _textLimit, _textNote;
    Part<Image> _imageLight, _icon, _discount;
    Part<Object> _goOnePlusOne, _goLock, _goStamp;
    Part<PriceButton> _buttonBuy;
    FIELDS(_textTitle, _textSubTitle, _textLimit, _textNote, _imageLight, _icon, _discount, _goOnePlusOne, _goLock,
           _goStamp, _buttonBuy)
    HANDLERS(OnClickItem)

    static const char* LimitAliasOf(LimitedType period);  // "{0}/{1} today"

    void UpdateData(const data_ShopProductInfo& product);
    static std::string Refusal(const data_ShopProductInfo& product);  // what isn't on sale says when it is pressed

private:
    void ShowPrice(const ShopOffer& offer);
    static std::string NoteText(const data_ShopProductInfo& product, const ShopOffer& offer);
    static std::string ConditionText(const data_ShopProductInfo& product);  // "First get …"
    void OnClickItem();

    const data_ShopProductInfo* _product = nullptr;
};
