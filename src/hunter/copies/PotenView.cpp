/*
 * Fills the potential tab from one snapshot of an item and turns a press of its button into an
 * event. Show keeps a key of whose potential is on display and how many steps it has, then fills
 * the card, the levels, the cost, the notice and the button. What stands in the way of a step is
 * worked out in one place and can appear both as the notice and as the button's refusal. A press
 * goes through the login check first, and the key then decides whether the answer still fits what
 * is shown.
 */
#include "hunter/copies/PotenView.h"

#include "engine/text/Localisation.h"
#include "monster/upgrades/MonsterNotices.h"
#include "records/tables/Prices.h"
#include "ui/widgets/LoginCheck.h"

// Its attack bonus always grows; not every bonus of the hand does.
static bool GainsInHand(const data_WeaponInfo& weapon) {
    // The two calls differ only in the middle argument, so this compares the bonus with and
    // without it. A weapon whose passive has no row counts as not gaining.
    const data_PassiveData* inHand = data_PassiveData::Find(weapon.passiveUse);
    return inHand && inHand->WeaponBonus(1, 1, 1) > inHand->WeaponBonus(1, 0, 1);
}

void PotenView::Show(const Potential& potential) {
    // Stored before the early return, so that a login check begun for the former item no longer
    // matches, even if the new one has no potential.
    _shown = {potential.item.weaponInfo, potential.item.monsterInfo, potential.poten};
    const bool hasPotential = potential.levelsPerStep > 0;
    _goPoten->SetActive(hasPotential);
    _goNonPoten->SetActive(!hasPotential);
    if (!hasPotential) return;

    const SpareCopies& item = potential.item;
    item.ShowOn(*_card);
    _card->SetOwned(potential.own);
    SetTextLevel(potential);

    const std::optional<PotenCost>& cost = potential.cost;
    _goCost->SetActive(cost.has_value());
    if (cost) {
        // With cost->parts at 4, five copies are needed, and four in stock read as 4/5.
        const int needed = cost->parts + 1;  // one always stays
        _barParts->Set(item.parts, needed);
        _textParts->text = Format("{0}/{1}", item.parts, needed);
    }
    _textNotice->text = Notice(potential);
    if (potential.own && item.weaponInfo)
        _textNotice->text += "\n" + Localisation::Translate(GainsInHand(*item.weaponInfo) ? "Popup/str_PotenOfWeapon"
                                                                                          : "Popup/str_PotenOfAttack");
    // The cost decides first, also for an item that is not owned. Without one, an owned item
    // becomes kNotForSale, and one not owned gets price 0 next to its refusal.
    _buttonPoten->Set({.item = ItemType::PotenStone,
                       .price = cost            ? cost->stones
                                : potential.own ? data_PriceInfo::kNotForSale
                                                : 0,
                       .refusal = Refusal(potential),
                       .showsBalance = cost.has_value()});
}

void PotenView::SetTextLevel(const Potential& potential) {
    // An item not owned counts from level 0, whatever the data carries. With level 10, two steps
    // taken and 5 levels per step, 10 are added: the total is 20 and the next 25.
    const int level = potential.own ? potential.level : 0;
    const int added = potential.poten * potential.levelsPerStep;
    _textTotalLevel->text = Localisation::Translate("Popup/str_PotenTotalLevel", level + added);
    _textNextLevel->text =
        Localisation::Translate("Popup/str_PotenTotalLevel", level + added + potential.levelsPerStep);
    _goNext->SetActive(potential.cost.has_value());
    _textNextLevel->GetObject().SetActive(potential.cost.has_value());
    _textLevel->text = Localisation::Translate("Popup/str_PotenLevel", level, added);
    _textPerStep->text = Format("+{0}", potential.levelsPerStep);
}

std::string PotenView::Notice(const Potential& potential) {
    const SpareCopies& item = potential.item;
    if (!potential.own || !potential.cost) return Refusal(potential);
    // Exactly cost->parts copies is one too few, as the step would use up the last one; that case
    // gets its own text. The cost is known to be set here, because the line above returns without
    // it.
    if (item.parts != potential.cost->parts) return Localisation::Translate("Popup/str_PotenNotice");
    return Localisation::Translate(item.weaponInfo ? "Popup/str_PotenNoticeMinimunWeapon"
                                                   : "Popup/str_PotenNoticeMinimun");
}

// Whether the stones suffice is the button's own business.
std::string PotenView::Refusal(const Potential& potential) {
    const SpareCopies& item = potential.item;
    if (!potential.own)
        return item.monsterInfo ? MonsterNotices::NotOwned(*item.monsterInfo)
                                : Localisation::Translate("Notice/str_NotOwn", item.KindName());
    if (!potential.cost) return Localisation::Translate("Notice/str_PotenMaxLevel");
    // With cost->parts at 4, five copies pass with an empty text, three are not enough, and
    // exactly four reach the last return.
    if (item.parts > potential.cost->parts) return {};
    if (item.parts < potential.cost->parts)
        return PriceButton::NotEnough(item.weaponInfo ? ItemType::Weapon : ItemType::Monster);
    return Localisation::Translate(item.weaponInfo ? "Notice/str_WeaponPotenNoticeMinimun"
                                                   : "Notice/str_PotenNoticeMinimun");
}

void PotenView::OnClickPoten() {
    // Another request that fails lifts the cover, and the player goes on to another one.
    AfterLoginCheck(*this, [this, asked = _shown] {
        if (asked == _shown) onPoten.Raise();
    });
}
