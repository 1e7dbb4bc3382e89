/*
 * Lets the player pick a number of purple pieces to make from powder, asks for confirmation and
 * hands the number to the opener's callback. OnShow works out the most that can be made;
 * OnValueChange alone sets _selected, so the buttons act by moving the slider.
 */
#include "hunter/runes/PopupRuneCreate.h"

#include "backend/Staging.h"
#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/PriceButton.h"

void PopupRuneCreate::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    const int cost = int(Tables().constData.runeImproveCost);
    // The cast drops the remainder: 57 powder at a cost of 10 allows 5 pieces.
    _most = int(Staging::Balance(ItemType::RunePowder) / cost);
    _textRate->text = Localisation::Translate("Label/str_RuneMakeRate", cost);
    _buttonAccept->SetGrey(_most == 0);
    _slider->interactable = _most > 0;
    // The lower end is 1 when anything can be made, and 0 when nothing can, so that it never lies
    // above the upper end.
    _slider->SetLimits(float(std::min(1, _most)), float(_most));
    _slider->Set(float(_most));
}

void PopupRuneCreate::OnValueChange(float value) {
    _selected = std::min(_most, int(value));
    _textCur->text = Format("{0}/{1}", _selected, _most);
    // The bracket holds the whole cost, not the remainder: 3 pieces at 10 show -30 beside the
    // present balance.
    _textBefore->text = Format("{0:0} (<color=#c2571a>-{1}</color>)", Staging::Balance(ItemType::RunePowder),
                               _selected * int(Tables().constData.runeImproveCost));
    _textAfter->text =
        Format("{0:0} (<color=#1c5f2e>+{1}</color>)", Staging::Balance(ItemType::RunePiecePurple), _selected);
}

void PopupRuneCreate::OnClickAccept() {
    // Tested here as well, so the outcome does not rest on the button being grey.
    if (_selected == 0) return PopupInstanceToast::Show({.msg = PriceButton::NotEnough(ItemType::RunePowder)});
    const std::string& pieces = Localisation::Translate("Item/str_NameRunePiecePurple");
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsMsg = Localisation::Translate("Notice/str_CheckImprove", pieces, _selected),
                      .onAcceptCallback =
                          [self = Ref<PopupRuneCreate>(this)] {
                              if (self) self->DoCreateItem();
                          },
                      .onDenyCallback = [] {}});
}

void PopupRuneCreate::DoCreateItem() {
    // The gain is shown only if the callback says the pieces were staged; the dialog closes either
    // way.
    if (_popupData.onAcceptAction && _popupData.onAcceptAction(_selected))
        PopupInstanceToast::ShowGain(ItemType::RunePiecePurple, _selected);
    Close();
}
