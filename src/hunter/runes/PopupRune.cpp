/*
 * Draws the rune screen from the upgrade manager's working copy and turns clicks into staged
 * actions. Each action goes to one of the manager's Do… methods, and its answer passes through
 * Staged, which redraws the screen when something changed. The two sub-dialogs get callbacks that
 * take the same path, so they never touch the manager themselves. Nothing is sent until the
 * closing callback given in Open runs.
 */
#include "hunter/runes/PopupRune.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "hunter/runes/PopupRuneCreate.h"
#include "hunter/runes/PopupRuneDecompos.h"
#include "hunter/runes/PopupRuneStatus.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "records/tables/Prices.h"
#include "ui/Screens.h"

void PopupRune::Open() {
    Screens::Open<PopupRune>({}, [](PopupRune&) {
        // UpgradeRune reads jobInfo, so this has to come before Reset, which empties it.
        ZO_BuffManager::AfterGrowth(ZO_PlayerData::UpgradeRune(ZO_GamePlay::runeUpgradeManager.jobInfo));
        ZO_GamePlay::runeUpgradeManager.Reset();  // the menu's dot asks it
    });
}

void PopupRune::OnWake() {
    for (const Part<RuneFixedItem>& slot : _slots)
        slot->changed.Add(this, [this, type = slot->type](bool isOn) { OnClickToggle(isOn, type); });
}

void PopupRune::OnShow() {
    _pageTitle->AddCloseEvent([this] { Close(); });
    // Takes a fresh working copy first, because everything UpdateRune draws is read from it.
    ZO_GamePlay::runeUpgradeManager.Init();
    UpdateRune();
}

// Names the rune that holds the others back and the level it must reach: with Atk at 3 and the
// rest at 4, it asks for Atk at level 4.
static std::string WhatGrowsFirst() {
    const Zo_RuneUpgradeManager& manager = ZO_GamePlay::runeUpgradeManager;
    const data_RuneInfo* lowest = manager.FindLowest();
    return lowest ? Localisation::Translate("Notice/str_CheckRuneEnchant", Localisation::Translate(lowest->title),
                                            manager.GetLevel(*lowest) + 1)
                  : "";
}

void PopupRune::OnClickToggle(bool isOn, data_RuneInfo::Type type) {
    // The stone that is being left reports a change too; without this test it could take the
    // selection back.
    if (!isOn) return;
    _selected = type;
    UpdateRune();
}

void PopupRune::UpdateRune() {
    for (size_t i = 0; i < _textBalances.size(); ++i)
        _textBalances[i]->text = Number(Staging::Balance(ItemType(size_t(ItemType::RunePieceRed) + i)), "0");
    for (const Part<RuneFixedItem>& slot : _slots) slot->UpdateText(_selected);

    const data_RuneInfo* rune = ZO_GamePlay::runeUpgradeManager.FindCurrent(_selected);
    // Without a row the balances and the ring are already fresh, and the details keep what they
    // showed before.
    if (!rune) return;
    _imageRune->sprite = rune->runeRes;
    _textTitle->text = Localisation::Translate(rune->title);
    _textLevel->text =
        Localisation::Translate("Popup/str_CostumeLevel", ZO_GamePlay::runeUpgradeManager.GetLevel(*rune));
    ShowValues(*rune);
    ShowOffer(*rune);
}

void PopupRune::ShowValues(const data_RuneInfo& rune) {
    const Zo_RuneUpgradeManager& manager = ZO_GamePlay::runeUpgradeManager;
    // ValueText picks the notation by the rune's desc key, so that key must match a title in the
    // status dialog's table.
    const auto gain = [&](float value) { return "+" + PopupRuneStatus::ValueText(rune.desc, value); };
    if (manager.CheckPrimeRune(rune)) {
        _textCurTitle->text = Localisation::Translate("Popup/str_RuneBuffPrimeInfo");
        _textCurValue->text.clear();
        _textNextTitle->text = Localisation::Translate(rune.desc);
        _textNextValue->text = gain(manager.GetPrimeBuffValue(rune));
    } else {
        const float now = manager.GetCurTotalBuffValue(rune);
        _textCurTitle->text = Localisation::Translate(rune.desc);
        _textCurValue->text = gain(now);
        _textNextTitle->text = Localisation::Translate("Label/str_RuneNextLevel");
        // The step is looked up with the present level: with 0.10 now and a step of 0.02, the two
        // fields get 10 and 12 after scaling.
        _textNextValue->text = gain(now + rune.GetBuffValue(manager.GetLevel(rune), false));
    }
    // Runs last for both kinds of rune, as it overwrites the right-hand pair set above.
    if (!manager.IsHighest(rune)) return;
    _textNextTitle->text = Localisation::Translate("Label/str_RuneNextLevel");
    _textNextValue->text = Localisation::Translate("Notice/str_MaxLevel");
}

void PopupRune::ShowOffer(const data_RuneInfo& rune) {
    const Zo_RuneUpgradeManager& manager = ZO_GamePlay::runeUpgradeManager;
    PriceButton::Offer offer{rune.priceType, manager.GetEnchantPrice(rune)};
    // The order matters: a finished rune is not for sale at all, and a rune that must wait for
    // others says so before any word about pieces.
    if (manager.IsHighest(rune))
        offer.price = data_PriceInfo::kNotForSale;
    else if (!manager.CheckUpgradePossible(rune))
        offer.refusal = WhatGrowsFirst();
    else if (rune.priceType == ItemType::RunePiecePurple && !manager.CanEnchant(rune))
        offer.refusal = Localisation::Translate("Notice/str_HowToRunePurple");
    // Reads the refusal before the next line moves the offer away.
    _textHint->text = offer.refusal.empty() ? Localisation::Translate("Label/str_RunesAreForMonsters") : offer.refusal;
    _buttonEnchant->Set(std::move(offer));
}

// After every action, with the manager's answer, which it hands on.
bool PopupRune::Staged(bool accepted) {
    // A refused action has changed nothing in the working copy, so there is nothing to redraw or
    // announce.
    if (!accepted) return false;
    UpdateRune();
    GuideMissionHub::RaiseGameplayEvent(GameplayEventType::EnchantRune);
    return true;
}

void PopupRune::OnClickEnchant() {
    const data_RuneInfo* rune = ZO_GamePlay::runeUpgradeManager.FindCurrent(_selected);
    if (!rune || !Staged(ZO_GamePlay::runeUpgradeManager.DoEnchant(*rune))) return;
    _buttonEnchant->Celebrate();
    _spark->Play();
    // Compares with the slot's own type, not the rune's: buying a prime rune moves the chain on,
    // but its slot stays the same.
    for (const Part<RuneFixedItem>& slot : _slots)
        if (slot->type == _selected) slot->_spark->Play();
}

void PopupRune::OnClickCreate() {
    // The Ref is tested when the dialog calls back; if this screen has gone, the answer is false
    // and nothing is staged.
    const auto create = [self = Ref<PopupRune>(this)](int count) {
        return self && self->Staged(ZO_GamePlay::runeUpgradeManager.DoCreate(count));
    };
    Screens::Open<PopupRuneCreate>({create});
}

void PopupRune::OnClickDecompos() {
    const auto grind = [self = Ref<PopupRune>(this)](const Zo_RuneUpgradeManager::Pieces& pieces) {
        return self && self->Staged(ZO_GamePlay::runeUpgradeManager.DoDecomposition(pieces));
    };
    Screens::Open<PopupRuneDecompos>({grind});
}

void PopupRune::OnClickShowStatus() { Screens::Open<PopupRuneStatus>(); }
