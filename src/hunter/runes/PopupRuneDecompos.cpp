/*
 * Collects how many pieces of each kind are to be ground, asks for confirmation and passes the
 * choice to the opener's callback. The list items own the numbers; the total is added up from them
 * anew whenever it is needed, so there is no second copy to keep in step.
 */
#include "hunter/runes/PopupRuneDecompos.h"

#include "engine/text/Localisation.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

void PopupRuneDecompos::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    for (const Part<RuneDecomposListItem>& item : _items) item->Init();
}

int PopupRuneDecompos::Sum() const {
    int sum = 0;
    for (const Part<RuneDecomposListItem>& item : _items) sum += item->GetDecomposValue();
    return sum;
}

void PopupRuneDecompos::UpdateSelectedText() {
    _textResult->text = "+" + std::to_string(Sum());
    _buttonDecompos->SetGrey(Sum() == 0);
}

void PopupRuneDecompos::OnClickDecompos() {
    if (Sum() == 0) return PopupInstanceToast::Show("Notice/str_NotDecompos");
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsMsg = Localisation::Translate("Notice/str_CheckRuneDecompos", Sum()),
                      .onAcceptCallback =
                          [self = Ref<PopupRuneDecompos>(this)] {
                              if (self) self->ReceieveItem();
                          },
                      .onDenyCallback =
                          [self = Ref<PopupRuneDecompos>(this)] {
                              // Unlike a plain dismissal of the question, saying no closes this
                              // dialog as well.
                              if (self) self->Close();
                          }});
}

void PopupRuneDecompos::ReceieveItem() {
    std::map<ItemType, int> pieces;
    // Keyed by kind, so each item needs a kind of its own: a second one would replace the first
    // here but still count in Sum.
    for (const Part<RuneDecomposListItem>& item : _items) pieces[item->kind] = item->GetDecomposValue();
    if (_popupData.onAcceptAction && _popupData.onAcceptAction(pieces))
        PopupInstanceToast::ShowGain(ItemType::RunePowder, Sum());
    Close();
}
