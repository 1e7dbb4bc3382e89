/*
 * Lets the player put teams together on a working copy of the decks. OnSet makes the copy and sets
 * up the tabs, OnSelectMonster changes the deck of the current tab, and OnClickConfirm compares
 * the copy with the saved decks, notes the differences in the needUpdate flags and takes the copy
 * over. Both Confirm and Cancel merely close the dialog; the close callback then runs Commit,
 * which goes by those flags. After a plain cancel they are all false, so no deck is sent.
 */
#include "monster/decks/PopupDeckSetting.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/collection/PopupMonsterRelation.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"

void PopupDeckSetting::Open(PopupData data, std::function<void(const PopupDeckSetting&)> onClosed) {
    Screens::Open<PopupDeckSetting>(data, [onClosed](const PopupDeckSetting& closed) {
        // Commit goes first, so that onClosed finds the decks already handed on and can still read
        // the flags.
        closed.Commit();
        if (onClosed) onClosed(closed);
    });
}

// Other pages keep what was done in them, however they close.
static void TellIfTeamIsUnused() {
    // A copy, because GetDecK makes a missing deck, and a mere comparison shouldn't add one to the
    // hunter's record. After Confirm nothing differs, so the notice comes only when changes were
    // left behind.
    ZO_DeckContainer saved = ZO_PlayerData::hunterData.deckContainer;
    const auto differs = [&](const ZO_Deck& chosen) { return !saved.GetDecK(chosen.deckType).IsEqual(chosen); };
    if (std::ranges::any_of(ZO_GamePlay::deckContainer.deckList, differs))
        PopupInstanceToast::Show(
            {.msg = Localisation::Translate("Notice/str_TeamUnchanged", Localisation::Translate("Deck/str_UseTeam")),
             .waitTime = 3});
}

void PopupDeckSetting::Commit() const {
    TellIfTeamIsUnused();
    if (needUpdateStageDeck) {
        // Marked before the Commit below, and only once the time for the next avatar update has
        // passed.
        if (ZO_GamePlay::nextAvatarUpdatetime < ServerClock::Now()) ZO_PlayerData::reservePacket.avatarData = true;
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::RestartStage);
    }
    if (needUpdateDeck) ZO_PlayerData::Commit({.hunterData = true}, ZO_PlayerData::WalletChange::Stays);
    ZO_PlayerData::SaveLocalData();
}

void PopupDeckSetting::OnSet(const std::any& data) {
    using Kind = ZO_Deck::Type;
    // The dialog may be opened again, so nothing from the last opening may remain where the new
    // data brings nothing.
    _popupData = {};
    Keep(data, _popupData);
    // A type outside this range has no tab, and TabOf would throw for it; such an opening falls
    // back to the story.
    const bool hasTab = _popupData.deckType >= Kind::MainStory1 && _popupData.deckType <= Kind::Adventure1;
    _deckType = hasTab ? _popupData.deckType : Kind::MainStory1;
    _monsterFilter = Filter::All;
    _isToggleLock = _deckType != Kind::MainStory1;
    needUpdateDeck = needUpdateStageDeck = needUpdateRaidDeck = needUpdateWorldBossDeck = needUpdateAdventureDeck =
        false;

    // Decks are made when they are first asked for. Made before the copy, a look at one is no change.
    ZO_DeckContainer& saved = ZO_PlayerData::hunterData.deckContainer;
    // PVP1 isn't among the fixed ones; _deckType brings it in when the page is opened for the
    // duel.
    for (const Kind kind : {Kind::MainStory1, Kind::Raid1, Kind::WorldBoss1, Kind::Adventure1, _deckType})
        saved.GetDecK(kind);
    ZO_GamePlay::deckContainer = saved;

    _pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    // Only the duel's lobby tells other players of a new team, so that deck is changed there alone.
    TabOf(Kind::PVP1).GetObject().SetActive(_deckType == Kind::PVP1);
    // The toggles are set silently, so their handlers don't run and the list is built just once,
    // below, with both the deck and the filter in place.
    _toggleAll->SetSilently(true);
    SetToggleOn();
    BuildList();
    // Before Init, which copies this callback into the places.
    _locator->onClickMonster = [this](int id) { OnSelectMonster(id); };
    _locator->Init(_deckType);
}

void PopupDeckSetting::OnShow() {
    if (_popupData.isOpenRelation) OnClickRelation();
}

ZO_Deck& PopupDeckSetting::GetDeck() const { return ZO_GamePlay::deckContainer.GetDecK(_deckType); }

void PopupDeckSetting::OnToggleFilter(bool enable, Filter filter) {
    if (!enable) return;
    _monsterFilter = filter;
    BuildList();
}

void PopupDeckSetting::OnToggleMode(bool enable, ZO_Deck::Type kind) {
    if (!enable || kind == _deckType) return;
    // The pressed tab already looks chosen by now, so DoNotChangeDeck also puts the mark back on
    // the tab of the locked deck.
    if (_isToggleLock) return DoNotChangeDeck();
    _deckType = kind;
    BuildList();
    _locator->Init(kind);
}

void PopupDeckSetting::DoNotChangeDeck() {
    PopupInstanceToast::Show("Notice/str_CannotDeckChange");
    SetToggleOn();
}

void PopupDeckSetting::OnSelectMonster(int id) {
    ZO_Deck& deck = GetDeck();
    // The same tap adds and removes. Membership is checked before the limit, so a full deck can
    // still give up a monster.
    if (deck.AlreadyInDeck(id))
        deck.Remove(id);
    else if (deck.Count() < ZO_Constants::MAX_MONSTER_IN_DECK)
        deck.Add(id);
    else
        return PopupInstanceToast::Show("Notice/str_MaxMonsterInDeck");
    _monsterList->Refresh();
    _locator->OnSelectMonster(id);
}

void PopupDeckSetting::OnClickReset() {
    GetDeck().Reset();
    _monsterList->Refresh();
    _locator->Init(_deckType);
}

void PopupDeckSetting::OnClickRelation() { Screens::Open<PopupMonsterRelation>(); }

void PopupDeckSetting::OnClickConfirm() {
    ZO_DeckContainer& saved = ZO_PlayerData::hunterData.deckContainer;
    // The differences must be taken before UpdateDeck, which makes the saved decks like the
    // working ones; afterwards each comparison would find them equal.
    const auto differs = [&](ZO_Deck::Type kind) {
        return !saved.GetDecK(kind).IsEqual(ZO_GamePlay::deckContainer.GetDecK(kind));
    };
    needUpdateStageDeck |= differs(ZO_Deck::Type::MainStory1);
    needUpdateRaidDeck |= differs(ZO_Deck::Type::Raid1);
    needUpdateWorldBossDeck |= differs(ZO_Deck::Type::WorldBoss1);
    needUpdateAdventureDeck |= differs(ZO_Deck::Type::Adventure1);
    needUpdateDeck |= saved.UpdateDeck(ZO_GamePlay::deckContainer);

    if (needUpdateStageDeck) TutorialHub::RaiseGameplayEvent(GameplayEventType::ChangeDeck);
    if (needUpdateRaidDeck) TutorialHub::RaiseGameplayEvent(GameplayEventType::ChangeDeck);
    OnClickCancel();
}

void PopupDeckSetting::OnClickCancel() { Close(); }
