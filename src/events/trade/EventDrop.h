#pragma once
#include "events/hub/EventPage.h"
#include "events/hub/RewardStep.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/PriceButton.h"

class EventDropListItem : public Component {
    COMPONENT(EventDropListItem, Component)

public:
    Part<RewardStep> _goods;
    Part<Text> _textName, _textLimit;
    Part<PriceButton> _buttonBuy;
    FIELDS(_goods, _textName, _textLimit, _buttonBuy)
    HANDLERS(OnClickItem)

    std::function<void()> doPurchase;

    void UpdateData(const ZO_EventProductItem& product, int balance);

private:
    void OnClickItem() { doPurchase(); }
};

// The page on which what the waves have dropped is traded in. The count is the event's own, not a currency.
class EventDrop : public EventCountPage {
    COMPONENT(EventDrop, EventCountPage)

public:
    Part<CellList> eventDropList;
    Part<Text> _textBalanceDropItem;
    FIELDS(eventDropList, _textBalanceDropItem)

private:
    void Build() override;
    void UpdateData() override;
    int Balance() const;

    void AskHowMany(const ZO_EventProductItem& product);
    void DoChangeRequest(const ZO_EventProductItem& product, int count);
    void DoPurchase(const ZO_EventProductItem& product, int count);

    std::vector<ZO_EventProductItem> _products;  // copies: the title data may be read again
};
