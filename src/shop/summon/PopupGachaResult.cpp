/*
 * Presents what a summon or an egg brought. Show waits until the dialog may appear, OnSet prepares
 * title and buttons, and OnShow starts the cards and announces the best finds in the chat.
 * _isAnimationDone decides what the two lower buttons do: until the cards are finished a click
 * only turns them all, afterwards it closes the dialog or summons again.
 */
#include "shop/summon/PopupGachaResult.h"

#include "backend/ZO_PlayerData.h"
#include "community/chat/ChatManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "settings/AudioManager.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"

// Takes the data by value: the routine outlives the call that started it, and a reference would
// point to nothing after the first wait.
static Routine IEShowGachaResult(Component& /*host*/, PopupGachaResult::PopupData data) {
    // Remembered before waiting, so that a result isn't shown to another player who has signed in
    // meanwhile.
    const std::string player = ZO_PlayerData::playerId;
    while (!ZO_DialogManager::CanShow("PopupGachaResult")) co_await Frames(1);
    if (player == ZO_PlayerData::playerId) Screens::Open<PopupGachaResult>(data);
}

void PopupGachaResult::Show(PopupData data) { IEShowGachaResult(*ZO_Coroutine::Instance(), std::move(data)); }

void PopupGachaResult::OnSet(const std::any& data) {
    Keep(data, _popupData);
    ShowDone(false);
    const GachaKind& kind = GachaKind::Of(_popupData.gachaCategory);
    const bool isEgg = _popupData.contentsType == ContentsType::Egg;
    _popupTitle->SetTitleText(Localisation::Translate(isEgg ? "Shop/str_Hatched" : kind.titleAlias));

    // An egg, a summon for AD and one without a callback can't be repeated from here.
    const bool again = !isEgg && _popupData.gachsMoneyType != GachaMoneyType::AD && _popupData.onPlayAgainCallback;
    _buttonAgain->GetObject().SetActive(again);
    const ItemType money = _popupData.gachsMoneyType == GachaMoneyType::Dia ? ItemType::Diamond : kind.ticket;
    if (again) _buttonAgain->Set({money, double(_popupData.price)});
    // It becomes "OK", which stands alone without "Summon again": in the middle, and from the start, under the finger.
    const Vec2 acrossFromClose = -_buttonClose->GetObject().FindRect()->AnchoredPosition();
    _buttonShow->GetObject().FindRect()->SetAnchoredPosition(again ? acrossFromClose : Vec2{});
}

void PopupGachaResult::OnShow() {
    AudioManager::PlaySound(AudioManager::SoundName::UILootBox_Result);
    // Set at each opening, because the list drops it in OnHide, and before Build, which starts the
    // routine that calls it.
    _list->onAnimationDone = [this] { OnWorkingDone(); };
    _list->Build(_popupData.gachaCategory, _popupData.rewardCoin, _popupData.resultList);
    for (const int id : _popupData.resultList) DoShowMegaphone(id);
}

void PopupGachaResult::DoShowMegaphone(int id) const {
    // Made only to ask for rank and name. Pets reach the same rank number, so they have to be
    // ruled out by category. Two finds of rank SS send two messages.
    const GachaResultData card{_popupData.gachaCategory, id};
    if (card.category == GachaCategory::Pet || card.Rank() != GachaResultData::kRankSS) return;
    const bool isMonster = card.category == GachaCategory::Monster;
    const std::string line =
        Localisation::Translate(isMonster ? "Notice/str_GetSSMonster" : "Notice/str_GetSSWeapon", card.Name());
    if (ChatManager* chat = GameController::Instance().chatManager)
        chat->SendChatMessage(line, isMonster ? ChatType::MonsterSS : ChatType::WeaponSS);
}

void PopupGachaResult::ShowDone(bool isDone) {
    _isAnimationDone = isDone;
    _buttonClose->GetObject().SetActive(!isDone);
    _buttonShow->label->text = Localisation::Translate(isDone ? "Common/str_Confirm" : "Label/str_ShowAll");
    _buttonShow->GetObject().Get<Image>().sprite = isDone ? "button_leaf" : "button_sky";
}

void PopupGachaResult::OnClickGachaAgin() {
    if (!_isAnimationDone) return _list->ShowImmediatly();
    // The callback isn't taken out here, so the button still works once the player can pay.
    if (!_buttonAgain->CanBuy()) return _popupData.onPlayAgainCallback();  // it says why; the cards stay
    // A further click while the dialog is closing now ends in ShowImmediatly instead of a second
    // summon.
    _isAnimationDone = false;
    OnClickCancel();
    // Emptied before the call, so that a new callback which the next round stores here isn't wiped
    // out afterwards.
    if (const auto again = std::exchange(_popupData.onPlayAgainCallback, nullptr)) again();
}

void PopupGachaResult::OnClickShow() {
    if (_isAnimationDone)
        OnClickCancel();
    else
        _list->ShowImmediatly();
}

void PopupGachaResult::OnClickCancel() { Close(); }
