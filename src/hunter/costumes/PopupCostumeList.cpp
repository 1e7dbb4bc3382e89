/*
 * Runs the costume screen: choosing a set, locking its lines, paying for new abilities and wearing
 * a costume. _changeState guards the course of a change: the click makes it Working, the report
 * makes it Done, and ShowSlot brings it back to Reday when the result has been shown. IEResult
 * polls that state while the reels turn. Flags and totals gathered during the visit are settled in
 * OnClosed, which has the costumes sent and then commits the record. Replies can arrive after the
 * screen has gone, so the callbacks check a Ref and the state, or carry copies.
 */
#include "hunter/costumes/PopupCostumeList.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "engine/widgets/Touches.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "hunter/costumes/CostumeListItem.h"
#include "hunter/costumes/PopupCostumeStatus.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "settings/AudioManager.h"
#include "ui/Screens.h"
#include "ui/dialogs/PanelSimpleInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

namespace {

Zo_CostumeAbilityManager& Costumes() { return ZO_GamePlay::costumeabilityManager; }

// Of the selected set. They live in the device copy.
Zo_CostumeAbilityManager::Locks& CostumeLocks() {
    auto& locks = ZO_PlayerData::localData.local_costumeLockInfo.lockInfoList;
    // A negative slot counts as 0. The list grows to at least three entries, or to five for slot
    // 4, and new entries start unlocked. Growing can move the entries, so fetch the reference anew
    // instead of keeping it.
    const size_t slot = size_t(std::max(0, Costumes().costumeAbility().selectedSlot));
    locks.resize(std::max({locks.size(), slot + 1, size_t(3)}));
    return locks[slot];
}

void SayAbilitiesAreChanging() {
    PanelSimpleInstanceToast::DoShowMessage(Localisation::Translate("Notice/str_CostumeReSetting"));
}

}  // namespace

void PopupCostumeList::Open() {
    constexpr int kTutorialStep = 39;
    if (!Screens::CheckTutorial(kTutorialStep)) return;
    // Until the last visit's send is answered, nobody knows which lines to show.
    if (Costumes().IsSending()) {
        ZO_PlayerData::UpdateLoginTracker(false);  // also repeats a call that got no answer
        return SayAbilitiesAreChanging();
    }
    Screens::Open<PopupCostumeList>({}, [](PopupCostumeList& closed) { closed.OnClosed(); });
}

void PopupCostumeList::OnEnableFS() {
    // These belong to a single visit; left standing, they would be reported again at the next
    // closing.
    needUpdate = false;
    needChangeCostume = false;
    rankUpInfoList.clear();
    _totalSpendGem = 0;
    _totalLevelUpCount = 0;
}

void PopupCostumeList::OnShow() {
    _pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    ZO_PlayerData::UpdateLoginTracker(false);
    Costumes().Init();
    _firstSet = Costumes().costumeAbility().selectedSlot;
    // Fixes which set fights while the screen is open. ShowSlot later replaces it only with a set
    // that isn't weak.
    ZO_GamePlay::gamePlayCache.costumeSetInFight = _firstSet;
    ShowSlot();
    _mirror->Show(ZO_PlayerData::hunterData.selectedCostumeID);

    const auto wear = [this](int costumeId) { DoUseCallback(costumeId); };
    // Cell and row share one index, on which JumpToLevel relies.
    _costumeList->Show<CostumeListItem>(Tables().costumeInfoList.size(), [wear](CostumeListItem& item, int index) {
        item.UpdateData(Tables().costumeInfoList[index], wear);
    });
    JumpToLevel(Costumes().costumeAbility().GetHighestLevel());
}

void PopupCostumeList::OnHide() {
    // Has to precede the switch to Closed: OnResult will be skipped, yet the unfinished change
    // must still count in OnClosed.
    if (_changeState == ChangeSate::Working) needUpdate = true;  // its report will find nobody
    _changeState = ChangeSate::Closed;
    ZO_GamePlay::gamePlayCache.costumeSetInFight.reset();
    // With the state no longer Working, an IEResult still running would leave its loop and show a
    // result on a closed screen.
    StopRoutines();
    _mirror->Play(CostumeMirror::Effect::None);
    _costumeList->ClearAll();
}

// A few cheap changes bring a set to half the best one's level, where it gives a fraction of the gold. Whoever has
// raised several of them further changes on purpose.
static bool IsSetWeak(const ZO_CostumeAbility& sets) {
    // The cast turns a negative slot into a huge index, which then falls back to level 1 like any
    // other slot without an entry.
    const size_t chosen = size_t(sets.selectedSlot);
    const int level = chosen < sets.slots.size() ? sets.slots[chosen].lv : 1;
    // Weak means below three quarters of the highest level, in whole numbers: against a best of 8,
    // level 5 gives 20 < 24 and is weak, while level 6 gives 24 and is not.
    return level * 4 < sets.GetHighestLevel() * 3;
}

// A look at another set puts it to use, also when the game ends there. Until that is read, the best one fights: perhaps
// nobody is there.
void PopupCostumeList::TellOfWeakSet(const ZO_CostumeAbility& sets) {
    if (!IsSetWeak(sets)) return;
    // Among sets of equal level the first wins. The result is an index from 0, hence the + 1 in
    // the message.
    const auto best = std::ranges::max_element(sets.slots, {}, &ZO_CostumeSlot::lv) - sets.slots.begin();
    ZO_GamePlay::gamePlayCache.costumeSetInFight = int(best);
    PopupToast::ShowAfterOthers(
        {.titleAlias = "Notice/str_Notify",
         .contentsMsg = Localisation::Translate("Notice/str_WeakCostumeSet", sets.selectedSlot + 1, best + 1)},
        [] { ZO_GamePlay::gamePlayCache.costumeSetInFight.reset(); });
}

void PopupCostumeList::OnClosed() const {
    using enum GameplayEventType;
    if (!needUpdate && !needChangeCostume) return;
    // Nothing is said if the set is the one the visit began with, however weak. Choosing another
    // sets needUpdate, so the return above doesn't skip this.
    if (Costumes().costumeAbility().selectedSlot != _firstSet) TellOfWeakSet(Costumes().costumeAbility());
    if (needChangeCostume) {
        GamePlayHub::RaiseGameplayEvent(ChangeCostume);
        CanvasHub::RaiseGameplayEvent(ChangeProfileIcon);
    }
    // Buffs and upload read the player's record, which has the last lines only after the reply.
    Costumes().UpdatePlayerData([changed = needUpdate, spent = _totalSpendGem, levelUps = _totalLevelUpCount,
                                 sets = rankUpInfoList](bool success) {
        // The totals are copies made at closing, because the reply may come when the screen is
        // gone or has begun a new visit.
        if (spent > 0) ZO_Events::CostumeChange(spent, levelUps, sets);
        if (changed) ZO_BuffManager::AfterGrowth({Growth::Costumes, true});
        ZO_PlayerData::Commit({.hunterData = true, .avatarData = true}, ZO_PlayerData::WalletChange::Stays);
        CanvasHub::RaiseGameplayEvent(UpdateCoinGemCoin);
        // The steps above also run after a failure, which merely adds the message and the reload.
        if (success) return;
        PopupToast::ShowAndReload("Notice/str_PurchaseItemFail");
    });
}

void PopupCostumeList::OnClickCancel() {
    // The cover decides here, not _changeState: once IEResult has lifted it after a long wait, the
    // player may leave although the change is still Working.
    if (_blockList->IsActiveSelf())
        SayAbilitiesAreChanging();
    else
        Close();
}

void PopupCostumeList::OnClickBlockList() { SayAbilitiesAreChanging(); }

void PopupCostumeList::OnCostumeSpec() { Screens::Open<PopupCostumeStatus>(); }

void PopupCostumeList::OnFellShort() {
    constexpr int kShopPageOfGemCoins = 2;
    const auto toShop = [self = Ref<PopupCostumeList>(this)] {
        // The screen may have gone before the player accepts; the shop opens either way.
        if (self) self->Close();
        CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupShop, kShopPageOfGemCoins);
    };
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsAlias = "Notice/str_NotEnoughGemCoin",
                      .onAcceptCallback = toShop,
                      .onDenyCallback = [] {}});
}

void PopupCostumeList::ShowSlot() {
    _changeState = ChangeSate::Reday;
    _blockList->SetActive(false);
    const ZO_CostumeAbility& sets = Costumes().costumeAbility();
    // A weak set is shown but not yet sent into the fight; the set stored before goes on fighting.
    if (!IsSetWeak(sets)) ZO_GamePlay::gamePlayCache.costumeSetInFight = sets.selectedSlot;
    if (const ZO_CostumeSlot* slot = Costumes().GetCurSlot())
        _costumeEnchantInfo->Init(Costumes().costumeAbility().selectedSlot, *slot, CostumeLocks());
    // Init has just set the toggles from the stored locks. Reading them back drops locks on blank
    // or closed lines, and gives the button its price for this set.
    DoChangeSlotLock();
}

// Price and refusal both follow from the locks, so this has to run again after they change.
void PopupCostumeList::SetButton() {
    _buttonChange->Set({.item = ItemType::GemCoin,
                        .price = Costumes().GetChangePrice(CostumeLocks()),
                        .refusal = Costumes().CanChange(CostumeLocks())
                                       ? ""
                                       : Localisation::Translate("Notice/str_CostumeAllLocked")});
    _noticeChange->Show(Costumes().IsLevelWaiting(Costumes().costumeAbility()));
}

void PopupCostumeList::DoChangeSlot(int index) {
    // A change under way belongs to the selected slot, so the selection must not move until its
    // result has been shown.
    if (_changeState != ChangeSate::Reday) return;
    needUpdate = true;
    PanelSimpleInstanceToast::DoShowMessage(Localisation::Translate("Popup/str_CostumeActiveToggle", index + 1));
    Costumes().SelectSlot(index);
    ShowSlot();
}

void PopupCostumeList::DoChangeSlotLock() {
    CostumeLocks() = _costumeEnchantInfo->Locks();
    ZO_PlayerData::KeepOnDevice();
    SetButton();
}

void PopupCostumeList::DoUseCallback(int costumeId) {
    const data_CostumeInfo* costume = data_CostumeInfo::Find(costumeId);
    // The same rule as in the cell: the highest level among the sets has to reach that of the
    // costume. Otherwise nothing happens.
    if (!costume || costume->level > ZO_PlayerData::hunterData.costumeAbility.GetHighestLevel()) return;
    needChangeCostume = true;
    ZO_PlayerData::hunterData.selectedCostumeID = costumeId;
    // Comes after the new id is stored, since the cells compare with it to find the one that is
    // worn.
    _costumeList->Refresh();
    _mirror->Show(costumeId);
    _mirror->Play(CostumeMirror::Effect::Done);
    PanelSimpleInstanceToast::DoShowMessage(
        Localisation::Translate("Notice/str_CostumeUse", CostumeListItem::TitleOf(*costume)));
}

void PopupCostumeList::JumpToLevel(int costumeLevel) {
    // The difference of the pointers is the row's index, which requires FindByLevel to return an
    // element of this very list.
    if (const data_CostumeInfo* costume = data_CostumeInfo::FindByLevel(costumeLevel))
        _costumeList->JumpTo(int(costume - Tables().costumeInfoList.data()), 0.5f);
}

// ---- a change of the abilities

void PopupCostumeList::OnClickCostumeEnchant() {
    if (_changeState == ChangeSate::Working) return SayAbilitiesAreChanging();
    if (_changeState != ChangeSate::Reday) return;
    // Has to be set before the request goes out, because the report is ignored in any other state.
    _changeState = ChangeSate::Working;
    // Noted before the change, so that ShowResult can tell a new best level from a set that is
    // catching up.
    prevhighestLevel = Costumes().costumeAbility().GetHighestLevel();
    const auto report = [me = Ref(this)](Report result) {
        if (me && me->_changeState == ChangeSate::Working) me->OnResult(result);
    };
    if (!Costumes().DoChangeAbility(report, CostumeLocks())) _changeState = ChangeSate::Reday;
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGemCoin);
    if (_changeState == ChangeSate::Working) IEResult();
}

void PopupCostumeList::OnResult(Report report) {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGemCoin);
    // Ends the waiting loop in IEResult, which then shows the result, though not before its
    // shortest time is over.
    _changeState = ChangeSate::Done;
    if (!report.success) {
        PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_CostumeFail"});
        return Close();
    }
    needUpdate = true;
    _levelUp = report.rankUp;
    _totalSpendGem += report.price;
    NoteChange(report.rankUp);
    TutorialHub::RaiseGameplayEvent(GameplayEventType::ChangeCostume);
}

void PopupCostumeList::NoteChange(bool rankUp) {
    const int slot = Costumes().costumeAbility().selectedSlot;
    const int level = Costumes().GetCurSlot()->lv;
    // The list stays sorted by slot with one entry for each, so lower_bound finds either the entry
    // or its place. prevLevel is set just once: if the first change raises a set from 4 to 5, the
    // level already reads 5 and 4 is stored. Later changes touch only the count and curLevel.
    auto info = std::ranges::lower_bound(rankUpInfoList, slot, {}, &CostumeRankUpInfo::slot);
    if (info == rankUpInfoList.end() || info->slot != slot)
        info = rankUpInfoList.insert(info, {.slot = slot, .prevLevel = rankUp ? level - 1 : level});
    ++info->enchantCount;
    info->curLevel = level;
    if (rankUp) ++_totalLevelUpCount;
}

Routine PopupCostumeList::IEResult() {
    constexpr float kShortestShow = 1.3f;
    constexpr float kLongestCover = 5;  // after that
    _blockList->SetActive(true);
    _costumeEnchantInfo->SetResetCostume();
    _mirror->Play(CostumeMirror::Effect::Working);
    AudioManager::PlaySound(AudioManager::SoundName::UICostumeCharging);
    co_await Seconds(kShortestShow);

    // A late answer is still shown, but the player need not stay for it.
    const double coverEnd = Time::now + kLongestCover;
    while (_changeState == ChangeSate::Working) {
        // Counted from the click, the cover lifts after about 6.3 seconds. The state stays
        // Working, so another change is still turned away while closing becomes possible.
        if (Time::now > coverEnd) _blockList->SetActive(false);
        co_await Frames(1);
    }
    ShowResult();
}

void PopupCostumeList::ShowResult() {
    // Having all lines locked matters to the message only without a level-up, which replaces it
    // below.
    const char* message =
        Costumes().IsAllLocked(CostumeLocks()) ? "Notice/str_CostumeNoLevelUp" : "Notice/str_CostumeEnchant";
    if (_levelUp) {
        // Raising a set from 5 to 6 while another stands at 8 is a level-up, but brings no new
        // costume.
        const bool isNew = Costumes().costumeAbility().GetHighestLevel() > prevhighestLevel;
        message = isNew ? "Notice/str_CostumeNewCostume" : "Notice/str_CostumeLevelUp";
        _costumeList->Refresh();
        JumpToLevel(Costumes().GetCurSlot()->lv);
    }
    _mirror->Play(_levelUp ? CostumeMirror::Effect::LevelUp : CostumeMirror::Effect::Done);
    AudioManager::PlaySound(_levelUp ? AudioManager::SoundName::UIOpenCostume
                                     : AudioManager::SoundName::UIChangeAbility);
    PanelSimpleInstanceToast::DoShowMessage(Localisation::Translate(message), _rootResult);
    // Stops the reels on the new lines and returns the state to Reday, which IEHandIn waits for.
    ShowSlot();
    Touches::NoteNews(_buttonChange->GetObject());  // whoever clicks in time with the reels hasn't read the lines
    // Restarting begins the pause anew after each result, so a quick series of changes is handed
    // in together after the last.
    _handIn.Restart(IEHandIn());
}

// Whoever is content with these lines may go on at another device, and leave this screen open.
Routine PopupCostumeList::IEHandIn() {
    constexpr float kPause = 5;
    co_await Seconds(kPause);
    // Waits without a time limit, as a send makes sense only between changes, with a valid login
    // and the backend within reach.
    co_await Until([this] {
        const bool isSignedIn = ZO_PlayerData::loginTrackerState == LoginTrackerState::Valid;
        return _changeState == ChangeSate::Reday && isSignedIn && !ZO_PlayerData::IsOutOfReach();
    });
    if (!Costumes().HoldsChanges()) co_return;
    // Working without IEResult means no cover and no reels, but a new change or another set is
    // refused until the reply. Closing meanwhile counts as an unfinished change in OnHide.
    _changeState = ChangeSate::Working;
    _costumeEnchantInfo->HoldSets();
    Costumes().SendHeld([me = Ref(this)](bool success) {
        // After a closing the state is Closed and this reply is dropped; OnClosed has then made
        // its own call to send.
        if (!me || me->_changeState != ChangeSate::Working) return;
        if (success)
            me->ShowSlot();
        else
            me->OnResult({});
    });
}
