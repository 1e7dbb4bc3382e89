#include "hunter/copies/PopupWeaponDecomposition.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

void PopupWeaponDecomposition::OnShow() {
    const SpareCopies& item = _popupData.item;
    if (!item) return Close();
    _popupTitle->SetTitleText(
        Localisation::Translate(item.weaponInfo ? "Popup/str_WeaponDecompositionNotice" : "Popup/str_Extract"));
    _textCurDesc->text = Localisation::Translate(item.weaponInfo ? "Popup/str_Decomposition" : "Popup/str_Extract");
    item.ShowOn(*_card);
    _imageIcon->sprite = Essence().res;
    Offer(item.parts, _popupData.valueType);
}

void PopupWeaponDecomposition::UpdateSelectedText() {
    _textParts->text = Format("{0}(<color=#ffa500ff>-{1}</color>)", _popupData.item.parts, SelectedNumber());
    _textProduct->text =
        Wording::Pair(Localisation::Translate(Essence().nameAlias), Format("<color=#9df06aff>{0:N0}</color>", Yield()));
}

void PopupWeaponDecomposition::OnClickAccept() {
    if (!_popupData.onAcceptAction) return;
    const SpareCopies& item = _popupData.item;
    const char* question =
        item.weaponInfo ? "Notice/str_CheckWeaponDecomposition" : "Notice/str_CheckMonsterDecomposition";
    const auto confirmed = [me = Ref(this)] {
        if (me) me->ReceieveItem();
    };
    const auto denied = [me = Ref(this)] {
        if (me) me->Close();
    };
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsMsg = Localisation::Translate(question, item.Name(), SelectedNumber()),
                      .onAcceptCallback = confirmed,
                      .onDenyCallback = denied});
}

void PopupWeaponDecomposition::ReceieveItem() {
    if (const auto accept = std::exchange(_popupData.onAcceptAction, nullptr)) {
        ReceieveMessage();
        accept(SelectedNumber());
    }
    Close();
}

void PopupWeaponDecomposition::ReceieveMessage() {
    const std::string message = _popupData.item.weaponInfo
                                    ? Localisation::Translate("Notice/str_NotifyWeaponEssence", Yield())
                                    : Localisation::Translate("Notice/str_NotifyGetItem",
                                                              Localisation::Translate(Essence().nameAlias), Yield());
    PopupInstanceToast::Show({.itemType = _popupData.item.EssenceType(), .showBigbang = true, .msg = message});
}
