/*
 * Runs the album screen and keeps its list, detail panel and summary in step. Selections go
 * through OnSelectDeck, which updates list and panel together. A registration takes effect at once
 * in memory and sets _needUpdate; the commit waits until the screen hides, so several
 * registrations cost one save.
 */
#include "monster/album/PopupDeckCollection.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "monster/album/DeckCollections.h"
#include "monster/collection/PopupMonsterList.h"
#include "settings/AudioManager.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

void PopupDeckCollection::Open(PopupData data) {
    // The album may have led to the monsters: then the way back is to close them.
    if (ZO_DialogManager::Instance()->GetDialog("PopupDeckCollection"))
        return ZO_DialogManager::Instance()->DoHideMe("PopupMonsterList");
    Screens::Open<PopupDeckCollection>(data, [](PopupDeckCollection&) {
        // Found by name and cast without a check of its type, so that name must stay the one of
        // PopupMonsterList.
        if (ZO_Dialog* monsters = ZO_DialogManager::Instance()->GetController("PopupMonsterList"))
            static_cast<PopupMonsterList*>(monsters)->DoRefresh();
        CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeCollection);
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::RegisterCollectionDeck);
    });
}

void PopupDeckCollection::OnSet(const std::any& data) {
    PopupData wish;
    Keep(data, wish);
    _needUpdate = false;
    _pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    // The callbacks come before Build, because the rows copy onClickMember while they are filled.
    _deckList->onRegister = [this](const data_DeckCollectInfo& row) { OnClickRegister(row); };
    _deckList->onClickMember = [this](int monsterId) { ShowMonster(monsterId); };
    _deckList->Build(wish.type);
    // Asks the list instead of using wish.type, since Build falls back to the first row when that
    // type is not in the list, as with the default Max.
    OnSelectDeck(_deckList->Selected());
    _haveSpec->UpdateData();
}

void PopupDeckCollection::OnHide() {
    // The flag is cleared as it is read, so hiding again without a new registration saves nothing.
    if (std::exchange(_needUpdate, false))
        ZO_PlayerData::Commit({.monsterInventory = true}, ZO_PlayerData::WalletChange::Stays);
}

// Selecting the same type again redraws the list and the panel with the new levels. The sort keys
// stay as they were, so a row that can now be registered keeps its place.
void PopupDeckCollection::DoRefresh() { OnSelectDeck(_deckList->Selected()); }

void PopupDeckCollection::OnSelectDeck(int type) {
    const data_DeckCollectInfo* row = data_DeckCollectInfo::Find(data_DeckCollectInfo::Type(type));
    // A type without a table row leaves both the selection and the panel as they are.
    if (!row) return;
    _deckList->Select(type);
    _useSpec->UpdateData(*row);
}

void PopupDeckCollection::OnClickRegister(const data_DeckCollectInfo& collectionInfo) {
    if (!DeckCollections::Register(collectionInfo)) return;
    _needUpdate = true;
    PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_CollectionRegister",
                                                             Localisation::Translate(collectionInfo.nameAlias))});
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    _deckList->OnRegistered(int(collectionInfo.deckType));
    // Fills the panel again, which makes the stamp visible before Celebrate animates it.
    OnSelectDeck(int(collectionInfo.deckType));
    _useSpec->Celebrate();
    _haveSpec->UpdateData();
}

void PopupDeckCollection::ShowMonster(int monsterId) {
    // Without a monster list below, the album stays open; Open then finds it and hides the monster
    // list instead of opening a second album.
    if (ZO_DialogManager::Instance()->GetDialog("PopupMonsterList")) OnClickCancel();  // it lies below
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenMonsterList, 0, monsterId);
}

void PopupDeckCollection::OnClickCancel() { Close(); }
