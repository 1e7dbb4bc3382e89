#include "hunter/copies/PopupImproveStatus.h"

#include "engine/text/Localisation.h"
#include "records/ZO_Constants.h"
#include "ui/dialogs/PopupToast.h"

void PopupImproveStatus::OnShow() {
    if (!_popupData.item || !_popupData.improved) return Close();
    Offer(_popupData.item.parts / ZO_Constants::MAX_PART_COUNT, _popupData.valueType);
}

void PopupImproveStatus::UpdateSelectedText() {
    _beforeItem->UpdateData(_popupData.item, SelectedNumber());
    _afterItem->UpdateData(_popupData.improved, SelectedNumber());
}

void PopupImproveStatus::OnClickAccept() {
    if (!_popupData.onAcceptAction) return;
    const auto confirmed = [me = Ref(this)] {
        if (me) me->DoImproveItem();
    };
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsMsg = Localisation::Translate("Notice/str_CheckImprove", _popupData.improved.Name(),
                                                             SelectedNumber()),
                      .onAcceptCallback = confirmed,
                      .onDenyCallback = [] {}});
}

void PopupImproveStatus::DoImproveItem() {
    if (const auto accept = std::exchange(_popupData.onAcceptAction, nullptr))
        accept(SelectedNumber() * ZO_Constants::MAX_PART_COUNT);
    Close();
}
