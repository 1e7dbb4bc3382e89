#include "hunter/copies/ImproveView.h"

#include "engine/text/Localisation.h"
#include "hunter/copies/PopupImproveStatus.h"
#include "hunter/copies/PopupWeaponDecomposition.h"
#include "records/ZO_Constants.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/PriceButton.h"

void ImproveView::Show(const SpareCopies& item, const SpareCopies& improved, std::string whyNoDecomposition) {
    _item = item;
    _improved = improved;
    _whyNoDecomposition = std::move(whyNoDecomposition);

    _goImprove->SetActive(bool(improved));
    _goNonImprove->SetActive(!improved);
    if (improved) {
        _beforeItem->UpdateData(item, Merges());
        _afterItem->UpdateData(improved, Merges());
    } else {
        _lastItem->UpdateData(item, Merges());
        _textNonImprove->text = NonImprove() + "\n" + Localisation::Translate("Popup/str_PotenNotice");
    }
    _buttonImprove->SetGrey(!CanImprove());
    _buttonDecomposition->label->text =
        Localisation::Translate(item.weaponInfo ? "Popup/str_Decomposition" : "Popup/str_Extract");
    _buttonDecomposition->SetGrey(!_whyNoDecomposition.empty() || item.parts < 1);
}

int ImproveView::Merges() const { return _improved ? _item.parts / ZO_Constants::MAX_PART_COUNT : 0; }

const std::string& ImproveView::NonImprove() const {
    return Localisation::Translate(_item.weaponInfo ? "Popup/str_NoImproveWeapon" : "Popup/str_NotExistImprove");
}

void ImproveView::SayNotEnough() const {
    PopupInstanceToast::Show({.msg = PriceButton::NotEnough(_item.weaponInfo ? ItemType::Weapon : ItemType::Monster)});
}

void ImproveView::OnClickImprove() {
    if (!_item) return;
    if (!_improved) return PopupInstanceToast::Show({.msg = NonImprove()});
    if (!CanImprove()) return SayNotEnough();
    const auto accepted = [me = Ref(this)](int parts) {
        if (me) me->onImprove.Raise(parts);
    };
    Screens::Open<PopupImproveStatus>({.item = _item, .improved = _improved, .onAcceptAction = accepted});
}

void ImproveView::OnClickDecomposition() {
    if (!_item) return;
    if (!_whyNoDecomposition.empty()) return PopupInstanceToast::Show({.msg = _whyNoDecomposition});
    if (_item.parts < 1) return SayNotEnough();
    const auto accepted = [me = Ref(this)](int parts) {
        if (me) me->onDecomposition.Raise(parts);
    };
    Screens::Open<PopupWeaponDecomposition>({.item = _item, .onAcceptAction = accepted});
}
