#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/Items.h"
#include "ui/widgets/Spark.h"

// A button that knows its price. It watches the balance (Staging::Balance), is greyed while the player can't buy, and
// then answers a tap with the reason. Otherwise it raises `buy`; the manager still has the last word:
//
//     <price field="_train" text="Popup/str_Strength" held="true" buy="OnBuy"/>
//
//     _train->Set({ItemType::Gold, price});
//     void Screen::OnBuy() {
//         if (manager.DoEnchant(1)) _train->Celebrate();
//
// Held, it buys again and again until it is greyed. Until Set is called it is a plain button that shows what it is
// told.
class PriceButton : public Button {
    COMPONENT(PriceButton, Button)

public:
    struct Offer {
        ItemType item = ItemType::None;
        double price = 0;                    // data_PriceInfo::kNotForSale: the highest level is reached
        std::string refusal = {};            // a reason other than money: a lock, a second currency
        std::optional<double> balance = {};  // for what is no currency, such as spare copies
        bool showsBalance = false;           // "412/20"
        std::string atHighest = {};          // what is said at the highest level, when there is more to it
    };

    Event<> buy;
    Event<> fellShort;  // when somebody listens, it takes the place of "Not enough gold"
    Part<Text> _price;
    Part<Spark> _spark;
    FIELDS(buy, fellShort, _price, _spark)

    void Set(Offer offer);
    void SetPlain(std::string price);  // real money, "Free": it forgets its offer and always raises `buy`
    bool CanBuy() const;
    int HoldCount() const { return _holdCount; }  // during `buy`: 0 for a tap, then 1, 2, 3… while it is held
    void StopHolding() { _stopped = true; }       // until the finger comes down again
    void Celebrate();                             // the spark and the sound of a purchase

    static std::string NameLack(ItemType item, const char* alias = "Notice/str_NotEnough");   // "Not enough gold"
    static std::string NotEnough(ItemType item, const char* alias = "Notice/str_NotEnough");  // and where to find it
    static std::string WhereToFind(const data_ItemType& item);

    void OnWake() override;
    void OnUpdate() override;
    void OnPress(const Touch& touch) override;
    void OnExit() override;
    void OnClick() override;

private:
    void OnTap();
    void OnHold(int count);
    void SayWhyNot();
    void Show();
    bool IsHighest() const;
    double Balance() const;

    std::optional<Offer> _offer;
    double _shownBalance = 0;
    int _holdCount = 0;
    bool _stopped = false;
};
