#pragma once
#include "events/hub/EventPage.h"
#include "events/hub/RewardStep.h"
#include "records/tables/Shop.h"

// The page on which mystery eggs become gem coins. The eggs are taken here, the coins are the server's to give.
class EventExchange : public EventPage {
    COMPONENT(EventExchange, EventPage)

public:
    static bool CanExchange();  // the eggs pay for one piece
    static int EggsForOne();

    Part<RewardStep> _given, _taken;
    Part<Text> _textPrice;
    Part<Button> _buttonExchange;
    FIELDS(_given, _taken, _textPrice, _buttonExchange)
    HANDLERS(OnClickExchange)

private:
    void UpdateData() override;
    void OnClickExchange();
    void DoChangeRequest(const data_ShopProductInfo& product, int count);
    void DoPurchase(const data_ShopProductInfo& product, int count);
};
