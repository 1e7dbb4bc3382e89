/*
 * Sells blessings in a dialog of the story scene. Each item calls back into DoActiveSkill, which
 * stages the purchase in the shared buffPurchaseController and refreshes the diamonds shown.
 * Staged purchases are given when the dialog closes, through the callback passed in Open, while
 * one paid by video is committed at once.
 */
#include "monster/blessings/PopupBuffList.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/app/SceneController.h"
#include "foundation/utils/ZO_Utils.h"
#include "records/tables/GameData.h"
#include "ui/Screens.h"

void PopupBuffList::Open() {
    if (SceneController::NowScene() != GameScenes::scGame) return;
    Screens::Open<PopupBuffList>({}, [](ZO_Dialog&) { ZO_GamePlay::buffPurchaseController.Commit(); });
}

void PopupBuffList::OnSet(const std::any&) {
    // Comes first, since the diamonds below are read from the controller and must not count
    // anything staged earlier.
    ZO_GamePlay::buffPurchaseController.Init();
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _goInfinity->SetActive(ZO_BuffPurchaseController::HasEndless());
    if (ZO_BuffPurchaseController::HasEndless()) TutorialHub::RaiseGameplayEvent(GameplayEventType::ActiveSoulBuff);
    _textHint->text = ZO_BuffPurchaseController::HasEndless()
                          ? Localisation::Translate("Skill/str_Soul_Infinity_Desc")
                          : Localisation::Translate("Popup/str_BuffHint", int(Tables().constData.buffTime / 60));
    // The position in the list sets the buff: item 0 sells buff 1, item 1 buff 2. Reordering the
    // items in the scene changes what they sell.
    for (size_t i = 0; i < _buffItemList.size(); ++i)
        _buffItemList[i]->UpdateData(int(i) + 1,
                                     [this](int buffId, auto paidBy) { return DoActiveSkill(buffId, paidBy); });
    ShowDiamonds();
}

bool PopupBuffList::DoActiveSkill(int buffId, ZO_BuffPurchaseController::PaidBy paidBy) {
    ZO_BuffPurchaseController& controller = ZO_GamePlay::buffPurchaseController;
    // False tells the item that nothing was staged, so neither the balance nor the HUD needs a
    // refresh.
    if (!controller.DoPurchaseBuff(buffId, paidBy)) return false;
    // At once: nobody gives the minute back if the game ends on the page.
    if (paidBy == ZO_BuffPurchaseController::PaidBy::Video) controller.Commit();
    ShowDiamonds();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
    return true;
}

void PopupBuffList::ShowDiamonds() {
    _textDia->text = ZO_Utils::WithSmallRest(ZO_Utils::ShortNotationHud(ZO_GamePlay::buffPurchaseController.Dia()));
}

void PopupBuffList::OnClickCancel() { Close(); }
