#include "modes/adventure/PopupAdventureInfo.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "modes/adventure/Adventure.h"
#include "modes/adventure/PopupAdventureClear.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/rewards/PopupRewardItem.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/RegionWindow.h"

void PopupAdventureInfo::OnShow() {
    popupTitle->AddCloseEvent([this] { Close(); });
    if (const data_AdventureLandInfo* region = popupData.adventureLandInfo) {
        RegionWindow::Show(*_window, RegionWindow::PicturesOf(region->tileAlias));
        _textRegion->text = Localisation::Translate(region->tileAlias);
        imageTribeIcon->sprite = region->tribeIcon;
        textTribe->text = Localisation::Translate(Format("Monster/str_Tribe{0}", NameOf(region->tribe)));
    }
    ShowWay();
    CheckTicket();

    const bool isComplete = Adventure::IsComplete();
    goBlock->SetActive(isComplete);
    _goRewards->SetActive(!isComplete);
    _buttonEnter->SetGrey(isComplete);
    adventureRewardList->Show(Adventure::RewardsOf(Adventure::Progress()));
}

void PopupAdventureInfo::ShowWay() {
    const int next =
        Adventure::IsComplete() ? Adventure::kStagesOfRegion : Adventure::Progress() % Adventure::kStagesOfRegion;
    for (int area = 0; area < int(adventureAreaItemList.size()); ++area)
        adventureAreaItemList[area]->UpdateData(area, next);

    Object& hunter = rtSelectArea->GetObject();
    hunter.SetActive(next < int(adventureAreaItemList.size()));
    if (!hunter.IsActiveSelf()) return;
    hunter.FindRect()->SetAnchoredPosition(adventureAreaItemList[next]->GetObject().FindRect()->AnchoredPosition());
    rtSelectArea->Dress(ZO_PlayerData::hunterData);
}

void PopupAdventureInfo::CheckTicket() { imageClear->SetGrey(Adventure::Progress() == 0 || Adventure::Tickets() < 1); }

void PopupAdventureInfo::OnClickClear() {
    if (Adventure::Progress() == 0) return PopupInstanceToast::Show("Notice/str_AdventureDontClear");
    if (Adventure::Tickets() < 1)
        return PopupInstanceToast::Show(
            {.msg = PriceButton::NotEnough(ItemType::AdventureTicket, "Notice/str_NotEnoughTicket")});
    const auto accept = [self = Ref(this)](int count) {
        if (self) self->DoRequestClear(count);
    };
    Screens::Open<PopupAdventureClear>({accept});
}

void PopupAdventureInfo::DoRequestClear(int clearCount) {
    const Granted rewards = Adventure::Sweep(clearCount);
    if (!rewards) return;
    CheckTicket();
    PopupRewardItem::Show(
        {.strTitle = Localisation::Translate("Popup/str_TribeTowerSweepReward"), .rewardList = *rewards});
    if (popupData.doClearReward) popupData.doClearReward();
}

void PopupAdventureInfo::OnClickDeck() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::Adventure1));
}

void PopupAdventureInfo::OnClickGoAdventure() {
    if (Adventure::IsComplete()) return PopupInstanceToast::Show("Notice/str_AdventureRegionClear");
    Close();
    ZO_DialogManager::Instance()->DoHideMe("PopupAdventure");
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scAdventure, 0.1f);
}
