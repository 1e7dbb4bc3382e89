/*
 * Shows what an Offer costs and raises `buy` on a tap or, again and again, during a hold. Set
 * stores the offer and Show draws it; OnUpdate draws it anew when the balance differs from the one
 * last shown. A tap passes OnClick, which swallows the end of a hold, and then OnTap, which buys
 * or says why not. After SetPlain there is no offer, and a tap always raises `buy`.
 */
#include "ui/widgets/PriceButton.h"

#include "backend/Staging.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "foundation/widgets/LongClickButton.h"
#include "records/tables/Prices.h"
#include "settings/AudioManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/Amounts.h"

static constexpr const char* kUsualColour = "#fff6df";

void PriceButton::OnWake() {
    clicked.Add(this, &PriceButton::OnTap);
    if (auto* held = GetObject().Find<LongClickButton>()) held->onLongClickWithHoldCont.Add(this, &PriceButton::OnHold);
}

void PriceButton::Set(Offer offer) {
    _offer = std::move(offer);
    const data_ItemType* item = data_ItemType::Find(_offer->item);
    if (item) icon->sprite = item->res;
    // At the highest level a text replaces the price, so the currency's icon goes.
    icon->GetObject().SetActive(!IsHighest());
    Show();
}

void PriceButton::SetPlain(std::string price) {
    _offer.reset();
    icon->GetObject().SetActive(false);
    _price->text = std::move(price);
    _price->otherColour = ZO_Utils::hexToColor(kUsualColour);
    SetGrey(false);
}

void PriceButton::OnUpdate() {
    if (_offer && Balance() != _shownBalance) Show();
}

void PriceButton::Show() {
    // Remembered for OnUpdate, which compares against it.
    _shownBalance = Balance();
    SetGrey(!CanBuy());
    // The warning colour is for a price that is too high, not for a lock or the highest level.
    const bool isShort = !IsHighest() && !Staging::Covers(_offer->item, _shownBalance, _offer->price);
    _price->otherColour = ZO_Utils::hexToColor(isShort ? "#ffb3a6" : kUsualColour);

    if (IsHighest())
        _price->text = Localisation::Translate("Notice/str_MaxLevel");
    else if (_offer->showsBalance)
        _price->text = Amounts::Owned(_offer->item, _shownBalance) + "/" + Amounts::Price(_offer->item, _offer->price);
    else
        _price->text = Amounts::Price(_offer->item, _offer->price);
}

// The price itself tells that nothing more can be bought. It needs an offer, as do Balance and
// SayWhyNot; callers test for one or have just had CanBuy refuse.
bool PriceButton::IsHighest() const { return _offer->price >= data_PriceInfo::kNotForSale; }

// An offer may bring its own balance, which then stands in for the stored one.
double PriceButton::Balance() const { return _offer->balance ? *_offer->balance : Staging::Balance(_offer->item); }

bool PriceButton::CanBuy() const {
    // A refusal blocks the purchase even when the balance covers the price.
    return !_offer || (_offer->refusal.empty() && Staging::Covers(_offer->item, Balance(), _offer->price));
}

void PriceButton::OnPress(const Touch& touch) {
    // A new press forgets the last hold: its count, by which OnClick knows it, and the stop that
    // kept OnHold quiet.
    _holdCount = 0;
    _stopped = false;
    Button::OnPress(touch);
}

void PriceButton::OnExit() {
    _holdCount = 0;
    Button::OnExit();
}

// Letting go after a hold is no tap.
void PriceButton::OnClick() {
    if (std::exchange(_holdCount, 0) == 0) Click();
}

void PriceButton::OnTap() {
    if (CanBuy())
        buy.Raise();
    else
        SayWhyNot();
}

void PriceButton::OnHold(int count) {
    // Asked before each purchase, as the one before may have used up the balance. A hold stopped
    // before its first purchase leaves the count at 0, so letting go still counts as a tap and
    // OnTap gives the reason.
    if (!CanBuy()) StopHolding();
    if (_stopped) return;
    _holdCount = count;
    buy.Raise();
}

// Only the first reason that applies is told: highest level, refusal, then lack of the item. A
// listener of `fellShort` takes the place of the last toast.
void PriceButton::SayWhyNot() {
    if (IsHighest())
        PopupInstanceToast::Show({.msg = _offer->atHighest.empty()
                                             ? Localisation::Translate("Notice/str_MaxLevelNotice")
                                             : _offer->atHighest});
    else if (!_offer->refusal.empty())
        PopupInstanceToast::Show({.msg = _offer->refusal});
    else if (!fellShort.IsEmpty())
        fellShort.Raise();
    else
        PopupInstanceToast::Show({.msg = NotEnough(_offer->item)});
}

// An item without a row in the table gets the general text about money.
std::string PriceButton::NameLack(ItemType item, const char* alias) {
    const data_ItemType* row = data_ItemType::Find(item);
    return row ? Localisation::Translate(alias, Localisation::Translate(row->nameAlias))
               : Localisation::Translate("Notice/str_NotEnoughMoney");
}

std::string PriceButton::NotEnough(ItemType item, const char* alias) {
    const data_ItemType* row = data_ItemType::Find(item);
    const std::string lack = NameLack(item, alias);
    // Where to find the item is added only if its row names a source.
    return !row || row->receiptAlias.empty() ? lack : lack + "  ·  " + WhereToFind(*row);
}

std::string PriceButton::WhereToFind(const data_ItemType& item) {
    return Localisation::Translate("Label/str_WhereToFind", Localisation::Translate(item.receiptAlias));
}

void PriceButton::Celebrate() {
    AudioManager::PlaySound(AudioManager::SoundName::UIEnchant);
    _spark->Play();
}
