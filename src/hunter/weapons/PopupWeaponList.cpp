/*
 * Runs the weapon screen around one selected weapon. Selecting tells the manager which weapon its
 * actions are for and redraws the panels. The action buttons stage through the manager and pass
 * its answer to Staged, which redraws and announces the currencies if it was accepted. The jobs
 * are committed by OnClosed, or earlier by DoUse when the hunter takes up a weapon that is not in
 * the saved inventory yet. OnShow has to prepare the manager before the first selection, because
 * Refresh reads from it.
 */
#include "hunter/weapons/PopupWeaponList.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/copies/MergeAll.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "settings/AudioManager.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"

namespace {

Zo_WeaponUpgradeManager& Weapons() { return ZO_GamePlay::weaponUpgradeManager; }

}  // namespace

void PopupWeaponList::Open(PopupData data) {
    Screens::Open<PopupWeaponList>(data, [](PopupWeaponList& closed) { closed.OnClosed(); });
}

void PopupWeaponList::OnShow() {
    _pageTitle->AddCloseEvent([this] { Close(); });
    ZO_PlayerData::UpdateLoginTracker(false);
    Weapons().Init();
    // The wishes are tried in order: the weapon asked for, the one in hand, the default one.
    // OnSelectWeapon ignores an unknown id and leaves _selected null, so the next one gets its
    // turn.
    for (const int id :
         {_popupData.weaponId, ZO_PlayerData::hunterData.selectedWeaponID, ZO_Constants::WEAPON_DEAFAULT_HUNTER})
        if (!_selected) OnSelectWeapon(id);
    _weaponUpgrade->Init(_popupData.category);
    _weaponList->Build();
}

void PopupWeaponList::OnHide() {
    // The walk through the weapons has to stop before the selection is cleared, since it uses
    // _selected when it resumes.
    _IEImproveAll.Stop();
    _selected = nullptr;
    _weaponList->ClearAll();
}

void PopupWeaponList::OnClosed() const {
    // The weapons first: the hunter may hold one that was made on this visit.
    if (Weapons().HasJobs()) ZO_BuffManager::AfterGrowth(ZO_PlayerData::UpgradeWeapon(Weapons().jobInfo));
    // Without a change of weapon, neither the hunter's record is saved here nor an event raised.
    if (!_needUpdateHunterData) return;
    ZO_PlayerData::Commit({.hunterData = true}, ZO_PlayerData::WalletChange::Stays);
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::ChangeWeapon);
    TutorialHub::RaiseGameplayEvent(GameplayEventType::ChangeWeapon);
    ZO_BuffManager::AfterGrowth({Growth::WeaponInHand, true});
}

void PopupWeaponList::OnSelectWeapon(int weaponId) {
    const data_WeaponInfo* weaponInfo = data_WeaponInfo::Find(weaponId);
    // An unknown id keeps the current selection.
    if (!weaponInfo) return;
    _selected = weaponInfo;
    ZO_GamePlay::gamePlayCache.selectWeaponId = weaponId;
    Refresh();
}

void PopupWeaponList::Refresh() {
    // Comes first: the manager's actions take an amount but no weapon, and work on the one that is
    // set here.
    Weapons().UpdateData(*_selected);
    // Null for a weapon the player does not own. The panels below have to cope with that.
    const ZO_WeaponData* weapon = Weapons().GetWeaponData(_selected->id);
    _textOwned->text = Format("{0} / {1}", Weapons().weapons().size(), Tables().weaponInfoList.size());
    _forge->Show(*_selected, weapon != nullptr);
    // This panel takes a record, not a pointer, so a weapon that is not owned is shown with a
    // fresh one that holds just its id.
    _weaponSpec->UpdateData(*_selected, weapon ? *weapon : ZO_WeaponData{.id = _selected->id});
    _weaponUpgrade->OnSelectWeapon(*_selected, weapon);
    _weaponList->Refresh();

    // Checked against the staged weapons, so the button turns grey as soon as the last possible
    // merge is staged.
    const bool canImproveAll = CanMergeAny<data_WeaponInfo>(Weapons().weapons());
    _buttonImproveAll->SetGrey(!canImproveAll);
    _noticeImproveAll->Show(canImproveAll);
}

// Hands the answer back, so that callers celebrate only what was accepted. A refusal changes
// nothing on the screen.
bool PopupWeaponList::Staged(bool accepted) {
    if (!accepted) return false;
    _forge->OnPlayEnchantEffect();
    Refresh();
    using enum GameplayEventType;
    // All three currencies are announced, whichever of them the action has moved, so callers need
    // not say which it was.
    for (const GameplayEventType coin : {UpdateCoinEnchant, UpdateCoinWeaponEssence, UpdateCoinGemCoin})
        CanvasHub::RaiseGameplayEvent(coin);
    return true;
}

void PopupWeaponList::DoUse() {
    // The tests run from left to right: WeaponUse is not called before the weapon is known to be
    // in the working copy, and its refusal ends the matter.
    if (!_selected || !Weapons().GetWeaponData(_selected->id) || !ZO_PlayerData::WeaponUse(_selected->id)) return;
    // The choice is in the real record at once, and that may be saved at any time: so must a weapon made on this visit.
    if (!ZO_PlayerData::weaponInventory.Find(_selected->id))
        ZO_BuffManager::AfterGrowth(ZO_PlayerData::UpgradeWeapon(Weapons().jobInfo));
    // Makes OnClosed save the hunter's record and announce the new weapon.
    _needUpdateHunterData = true;
    _forge->_uITovik->OnPlayAttackAnimation(false);
    Refresh();
}

void PopupWeaponList::DoEnchant(int amount) {
    // Without a selection the manager is not even asked, and Staged gets false. That matters
    // because Refresh follows _selected without a check.
    if (Staged(_selected && Weapons().DoEnchant(amount))) _weaponUpgrade->_weaponEnchant->Celebrate();
}

void PopupWeaponList::DoImprove(int count) {
    if (Staged(_selected && Weapons().DoImprove(count))) AudioManager::PlaySound(AudioManager::SoundName::UIEnchant);
}

void PopupWeaponList::DoDecomposition(int count) { Staged(_selected && Weapons().DoDecomposition(count)); }

void PopupWeaponList::DoPoten() {
    if (Staged(_selected && Weapons().DoPoten())) _weaponUpgrade->_weaponPoten->Celebrate();
}

void PopupWeaponList::DoProduct() {
    if (Staged(_selected && Weapons().DoProduct())) AudioManager::PlaySound(AudioManager::SoundName::UIEnchant);
}

void PopupWeaponList::OnClickImproveAll() {
    // A second click during the walk is ignored; a new routine would replace the one that is still
    // running.
    if (!_selected || _IEImproveAll.IsRunning()) return;
    if (CanMergeAny<data_WeaponInfo>(Weapons().weapons())) {
        AudioManager::PlaySound(AudioManager::SoundName::UIEnchant);
        // Kept in a member so that OnHide can stop it.
        _IEImproveAll = IEImproveAll();
    } else {
        PopupInstanceToast::Show({.msg = WhyNoMergeAll<data_WeaponInfo>(Weapons().weapons(), ItemType::Weapon)});
    }
}

// By rising id, so that what one merge has made can go into the next. Each is shown in turn.
Routine PopupWeaponList::IEImproveAll() {
    _cover->SetActive(true);
    std::vector<int> sortWeaponIdList;
    for (const data_WeaponInfo& weapon : Tables().weaponInfoList) sortWeaponIdList.push_back(weapon.id);
    // The order of the table is not relied on. With ids 3, 1, 2 the walk would still go 1, 2, 3.
    std::ranges::sort(sortWeaponIdList);
    for (const int id : sortWeaponIdList) {
        // Looked up at its turn and not in advance, because a merge at a lower id may have added
        // copies to this weapon or brought it into being.
        const ZO_WeaponData* weapon = Weapons().GetWeaponData(id);
        const int count = weapon ? CopiesToMerge<data_WeaponInfo>(*weapon) : 0;
        if (count == 0) continue;
        // DoImprove works on the selected weapon, so each one must be selected before its merge is
        // staged.
        OnSelectWeapon(id);
        Staged(Weapons().DoImprove(count));
        // Weapons with nothing to merge have been skipped above, so they cost no waiting time.
        co_await Frames(2);
    }
    _cover->SetActive(false);
    // The selection is now the last weapon that was merged, and the list moves to it.
    _weaponList->JumpTo(_selected->id);
}
