/*
 * Trains one monster in a dialog. A tap or a long hold ends in DoEnchant, which asks the opener
 * through onEnchant for levels and then reads the manager's working copy again to redraw all
 * parts.
 */
#include "monster/upgrades/PopupMonsterEnchantU.h"

#include "engine/text/Localisation.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/ZO_Constants.h"

void PopupMonsterEnchantU::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    // Without a monster neither the callback nor the routine is set up, as both dereference
    // monsterInfo.
    if (!_popupData.monsterInfo) return;
    _popupTitle->SetTitleText(Localisation::Translate(_popupData.monsterInfo->nameAlias));
    _enchant->_onEnchantCallback = [this] { DoEnchant(); };
    UpdateData();
    IEWatchMoney();
}

// The fight goes on behind the dialog, and earns what a level costs.
Routine PopupMonsterEnchantU::IEWatchMoney() {
    while (true) {
        co_await UnscaledSeconds(0.5f);
        const data_MonsterInfo& monsterInfo = *_popupData.monsterInfo;
        _enchant->UpdateData(monsterInfo, ZO_GamePlay::monsterUpgradeManager.GetMonsterData(monsterInfo.monsterId));
    }
}

void PopupMonsterEnchantU::UpdateData() {
    const data_MonsterInfo& monsterInfo = *_popupData.monsterInfo;
    const ZO_MonsterData* monster = ZO_GamePlay::monsterUpgradeManager.GetMonsterData(monsterInfo.monsterId);
    _monsterPlayer->UpdateData(monster != nullptr, monsterInfo.monsterRes);
    _preview->UpdateData(monsterInfo);
    _passive->UpdateData(monsterInfo, monster);
    _enchant->UpdateData(monsterInfo, monster);
}

void PopupMonsterEnchantU::DoEnchant() {
    constexpr int kLongStep = 10;
    const int id = _popupData.monsterInfo->monsterId;
    // Looked up anew by id at each call, because staging may move the records. The monster must be
    // owned.
    const auto level = [id] { return ZO_GamePlay::monsterUpgradeManager.GetMonsterData(id)->level; };
    const int before = level();
    if (_enchant->_button->HoldCount() > ZO_Constants::MIN_HOLD_TO_MULTI_ENCHANT) _popupData.onEnchant(kLongStep);
    // Ten levels are refused as a whole: at level 95 under a cap of 100 the manager stages none,
    // the level is still 95, and a single one is asked for.
    if (level() == before) _popupData.onEnchant(1);  // also when there is no more for a long step
    _spark->Play();
    _monsterPlayer->PlayOnce("attack_01");
    UpdateData();
}

void PopupMonsterEnchantU::OnClickCancel() { Close(); }
