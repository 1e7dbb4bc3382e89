/*
 * Chooses which panel the level tab shows: the advent condition for an unowned monster that has an
 * advent, else the legend panel for rating U or the normal one. UpdateData also remembers the
 * monster for the click handlers, so it must run before them. Both legend handlers ask
 * RefusesLegends first, which explains the lock to the player.
 */
#include "monster/upgrades/MonsterEnchantGroup.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "monster/upgrades/MonsterNotices.h"
#include "monster/upgrades/PopupMonsterEnchantU.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/tables/Interface.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

namespace {

bool AreLegendsLocked() {
    const auto* advent = data_BottomHudItemInfo::FindByPlayEventType(GameplayEventType::OpenMonsterAdvent);
    // Without a table row nothing is locked.
    return advent && ZO_PlayerData::gamePlayData.clearStageId < advent->condition;
}

bool RefusesLegends() {
    if (AreLegendsLocked()) PopupInstanceToast::Show("Notice/str_NonPlayTribeTower");
    return AreLegendsLocked();
}

}  // namespace

void MonsterEnchantGroup::UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData) {
    _monsterInfo = &monsterInfo;
    _preview->UpdateData(monsterInfo);
    const bool isLegend = monsterInfo.rating == data_MonsterInfo::Rating::U;
    // Looked up for unowned monsters only; an owned one gets null and so its training panel.
    const data_MonsterAdventInfo* advent = monsterData ? nullptr : data_MonsterAdventInfo::Find(monsterInfo.monsterId);
    _adventCondition->GetObject().SetActive(advent);
    _adventCondition->onAdvent = [this] { OnClickGoAdvent(); };
    if (advent) _adventCondition->UpdateData(*advent);
    _preview->GetObject().SetActive(!advent);
    // Together with the advent panel, these conditions leave exactly one of the three active.
    _legend->SetActive(isLegend && !advent);
    _normal->SetActive(!isLegend && !advent);
    _buttonEnchantU->SetGrey(AreLegendsLocked());
    _buttonAdvent->SetGrey(AreLegendsLocked());
    for (MonsterEnchantButton* button : _buttons) button->UpdateData(monsterInfo, monsterData);
    // An unowned monster counts as level 0 when the hint is chosen.
    const int level = monsterData ? monsterData->level : 0;
    _textHint->text = level < Zo_MonsterUpgradeManager::GetLevelCap(level)
                          ? Localisation::Translate("Monster/str_TeamFirst")
                          : MonsterNotices::Highest(data_MaxLevelInfo::Contetns::MonsterLevel, level);
}

void MonsterEnchantGroup::OnClickEnchantU() {
    if (RefusesLegends()) return;
    Screens::Open<PopupMonsterEnchantU>({_monsterInfo, onEnchantCallback});
}

void MonsterEnchantGroup::OnClickGoAdvent() {
    if (RefusesLegends()) return;
    // The lambda takes the id by value, so it does not need this group or its _monsterInfo when it
    // runs.
    ZO_DialogManager::Instance()->DoHideMe("PopupMonsterList", [id = _monsterInfo->monsterId] {
        CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenMonsterAdvent, id);
    });
}
