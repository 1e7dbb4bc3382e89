#include "records/tables/Prices.h"
#include "ui/widgets/PriceButton.h"

// For the showcase: a price button with a purse of its own, which sells until that is empty or the levels end.
class ShowcasePrice : public Component {
    COMPONENT(ShowcasePrice, Component)

public:
    double purse = 0;
    int levels = 0;
    FIELDS(purse, levels)

    void OnStart() override {
        GetObject().Get<PriceButton>().buy.Add(this, &ShowcasePrice::OnBuy);
        Show();
    }

private:
    void OnBuy() {
        purse -= _price;
        _price *= 1.1;
        --levels;
        GetObject().Get<PriceButton>().Celebrate();
        Show();
    }
    void Show() {
        const double price = levels > 0 ? _price : data_PriceInfo::kNotForSale;
        GetObject().Get<PriceButton>().Set({.item = ItemType::Gold, .price = price, .balance = purse});
    }

    double _price = 4310;
};
