/*
 * Shows the day's wheel with the odds of its prizes and sells spins in two batch sizes. A click is
 * checked, the prizes are drawn and settled, and then the wheel turns to the first of them; the
 * rest of the batch appears with it when the wheel stops. The place of a piece in `_pieces` is
 * also its place on the wheel and in the prize list, so that order must not change between Build
 * and a spin.
 */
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
        // A weight of 5 in a total of 200 shows as 2.5 percent. The lower bound of 1 prevents a
        // division by zero.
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

// First the answer, then the spin: whoever sees the wheel stop at a prize has it.
void EventRoulette::OnStartSpin(RouletteIndex batch) {
    if (_pickerWheel->IsSpinning()) return;
    AfterLoginCheck(*this, [this, batch] {
        // Checked again because the page or the wheel may have changed during the login check.
        // Spin needs at least one piece.
        if (GetObject().IsActive() && !_pickerWheel->IsSpinning() && !_pieces.empty()) Spin(batch);
    });
}

void EventRoulette::Spin(RouletteIndex batch) {
    const std::vector<int> places = Roulette::GetRandomResult(_pieces, batch);
    Roulette::Rows won;
    for (const int place : places) won.push_back(_pieces[place]);
    // Sorting touches the prizes alone; `places` keeps the order of drawing, and its first entry
    // is where the wheel stops.
    std::ranges::sort(won, {}, &data_EventRewardInfo::index);
    if (!Roulette::Settle(batch, won)) return;

    _pickerWheel->DoSpin(places.front(), [page = Ref(this), won] {
        EventRewards::Show(EventRewards::Merged(won));
        if (page) page->OnChanged();
    });
    // The wheel counts as spinning by now, so both buttons turn to the wait text.
    UpdateData();
}
