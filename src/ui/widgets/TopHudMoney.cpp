/*
 * Writes a balance in short form and fits the plate to it. Show is the common path: it stops a
 * running count, stores the amount and sizes the plate, and CountTo then lays the animation over
 * that finished state.
 */
#include "ui/widgets/TopHudMoney.h"

#include "engine/scene/Rect.h"
#include "foundation/utils/ZO_Utils.h"

void TopHudMoney::Init(std::string_view moneyType) {
    GetObject().name = "Panel_" + std::string(moneyType);
    _imageBG->sprite = GetObject().name;
}

void TopHudMoney::SetText(std::string text) {
    _text->text = std::move(text);
    Rect& plate = *GetObject().FindRect();
    // The height stays; the width is text plus padding, but at least _leastWidth.
    plate.SetSize({std::max(_leastWidth, _text->PreferredSize().x + _preferredWidth), plate.Size().y});
}

void TopHudMoney::Show(double amount) {
    _counting.Stop();
    _amount = amount;
    _text->GetObject().SetScale(1);
    SetText(ZO_Utils::WithSmallRest(ZO_Utils::ShortNotationHud(amount)));
}

void TopHudMoney::CountTo(double amount) {
    if (amount == _amount) return;
    const double before = _amount;
    // Sets the final amount first, so Amount() already returns the target and the plate has its
    // final width while the digits still climb.
    Show(amount);
    if (amount > before) _counting = IECountUp(before);
}

Routine TopHudMoney::IECountUp(double from) {
    // Seven steps of 0.04 seconds, then the exact amount. From 100 to 200, step 4 shows 150 at the
    // peak scale of 1.12.
    constexpr int kSteps = 8;
    for (int step = 1; step < kSteps; ++step) {
        const float part = float(step) / kSteps;
        _text->text =
            ZO_Utils::WithSmallRest(ZO_Utils::ShortNotationHud(std::floor(std::lerp(from, _amount, double(part)))));
        _text->GetObject().SetScale(1 + 0.12f * std::sin(part * kPi));
        co_await UnscaledSeconds(0.04f);
    }
    _text->text = ZO_Utils::WithSmallRest(ZO_Utils::ShortNotationHud(_amount));
    _text->GetObject().SetScale(1);
}
