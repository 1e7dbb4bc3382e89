/*
 * Fills the rows with the team and keeps their numbers and bars current. Show pairs each row with
 * the report's item of the same index, hides rows whose monster is not found and hooks into the
 * report. Each call of that hook brings a member's new total to OnDealDamage.
 */
#include "battle/stage/BattleReport.h"

#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GamePlay.h"

void BattleReportItem::UpdateData(const data_MonsterInfo& monster) {
    _botIcon->UpdateData(monster);
    UpdateDamage(0);
    _share->Set(0);
}

void BattleReportItem::UpdateDamage(double damage) {
    _damage = damage;
    _textDamage->text = ZO_Utils::ShortNotation(damage);
}

void BattleReport::Show(ZO_BattleReport& report) {
    for (size_t i = 0; i < battleReportItem.size(); ++i) {
        const data_MonsterInfo* monster = data_MonsterInfo::Find(report._battleReportItems[i].monsterId);
        battleReportItem[i]->GetObject().SetActive(monster != nullptr);
        if (monster) battleReportItem[i]->UpdateData(*monster);
    }
    report.onUpdateDamageCallback = [this](int index, double total) { OnDealDamage(index, total); };
    TutorialHub::RaiseGameplayEvent(GameplayEventType::OpenBattleReport);
}

void BattleReport::OnDealDamage(int index, double total) {
    battleReportItem[index]->UpdateDamage(total);
    // Starting at 1 avoids a division by zero while nobody has dealt damage.
    double most = 1;
    for (const BattleReportItem* row : battleReportItem) most = std::max(most, row->_damage);
    // A new highest total shortens the other bars, so all are set again: 200 and 50 give 1 and
    // 0.25.
    for (BattleReportItem* row : battleReportItem) row->_share->Set(float(row->_damage / most));
}

void BattleReport::OnClickClose() {
    ZO_GamePlay::showBattleReport = false;
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::HandleBattleReport);
}
