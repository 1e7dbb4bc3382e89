#include "arena/worldboss/battle/PopupWorldBossResult.h"

#include "arena/worldboss/ZO_BattleDataManager.h"

void PopupWorldBossResult::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _picture->sprite = ZO_BattleDataManager::TodaysBoss().bgUIRes;
    _damage->Show(_popupData.damage);
    _damage->Pulse(1.4f, 0.45f);
    _grade->UpdateData(_popupData.rankPosition);
}

void PopupWorldBossResult::OnClickCancel() { Close(); }
