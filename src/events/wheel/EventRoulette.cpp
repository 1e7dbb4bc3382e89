#include "events/wheel/EventRoulette.h"

#include "engine/text/Localisation.h"
#include "events/hub/EventRewards.h"
#include "events/hub/RewardStep.h"
#include "foundation/utils/Wording.h"
#include "ui/widgets/LoginCheck.h"

void EventRoulette::Build() {
    _pieces = Roulette::PiecesOfToday();
    _pickerWheel->Build(_pieces);
    _prizes->Show<RewardStep>(_pieces.size(), [this](RewardStep& prize, int place) {
        const data_EventRewardInfo& row = *_pieces[place];
        const double percent = 100 * row.condition / std::max(1.0, Roulette::TotalWeight(_pieces));
        prize.UpdateData({row.rewardType, 0, float(row.amount)}, Wording::Percent(percent, "N1"));
    });
}

void EventRoulette::UpdateData() {
    _textTicket->text = Format("{0:N0}", Roulette::Tickets());
    const auto show = [this](PriceButton& button, RouletteIndex batch) {
        PriceButton::Offer offer{ItemType::RouletteTicket, double(Roulette::CostOf(batch))};
        if (_pickerWheel->IsSpinning())
            offer.refusal = Localisation::Translate("Label/str_Wait");
        else if (!Roulette::CanPay(batch))
            offer.refusal = PriceButton::NotEnough(offer.item, "Notice/str_NotEnoughTicket");
        button.Set(offer);
    };
    show(*_buttonSpin5, RouletteIndex::Five);
    show(*_buttonSpin11, RouletteIndex::Eleven);
}

void EventRoulette::OnStartSpin(RouletteIndex batch) {
    if (_pickerWheel->IsSpinning() || _pieces.empty()) return;

    const std::vector<int> places = Roulette::GetRandomResult(_pieces, batch);
    Roulette::Rows won;
    for (const int place : places) won.push_back(_pieces[place]);
    std::ranges::sort(won, {}, &data_EventRewardInfo::index);

    // The payment and the stop of the wheel come in either order, and the payment perhaps never.
    const Ref<EventRoulette> page(this);
    const auto arrived = [page, won, missing = std::make_shared<int>(2)] {
        if (page) page->UpdateData();
        if (--*missing > 0) return;
        EventRewards::Show(EventRewards::Merged(won));
        if (page) page->OnChanged();
    };
    _pickerWheel->DoSpin(places.front(), arrived);
    UpdateData();
    AfterLoginCheck([=] {
        if (Roulette::Settle(batch, won)) arrived();
    });
}
