#include "arena/worldboss/lobby/WorldBossDetail.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GameData.h"
#include "records/WorldBossDamageCalculator.h"

void WorldBossPassiveItem::UpdateData(const data_WorldBossBuffInfo& row, float value, bool appliesToday) {
    _textName->text = Localisation::Translate(row.nameAlias);
    _textAmount->text = Wording::Percent(value * 100, "N1");
    _textName->colour = _textAmount->colour = Colour::Hex(appliesToday ? 0xfff6df : 0x9d94c4);
    _icon->sprite = NameOf(row.passive);
    _icon->grey = !appliesToday;
    _icon->colour.a = appliesToday ? 1 : 0.55f;
    _today->SetActive(appliesToday);
}

void WorldBossDetail::OnUpdate() {
    if (_isBehind && !BackendLine::IsUnderWay(ZO_BattleDataManager::GetRecordKey())) UpdateStanding();
}

void WorldBossDetail::UpdateData() {
    _textName->text = ZO_PlayerData::displayName;
    SetBuff();
    UpdateStanding();
}

void WorldBossDetail::UpdateStanding() {
    const std::string key = ZO_BattleDataManager::GetRecordKey();
    _isBehind = BackendLine::IsUnderWay(key);
    ShowStanding(nullptr);
    if (!ZO_BattleDataManager::HasFought()) return;
    ZO_GameData::leaderboardController.GetMyRankInfo(key, [key, self = Ref(this)](const LeaderboardEntry* entry) {
        // What the controller knows may be a placeholder, or of another day.
        const bool isCurrent = entry && entry->value > 0 && entry->value == ZO_PlayerData::GetStatistics(key);
        if (self) self->ShowStanding(isCurrent ? entry : ZO_GameData::GetMyLBEntry(key));
    });
}

// A score counts at once; its rank is known when the service has heard of it.
void WorldBossDetail::ShowStanding(const LeaderboardEntry* entry) {
    const int own =
        ZO_BattleDataManager::HasFought() ? ZO_PlayerData::GetStatistics(ZO_BattleDataManager::GetRecordKey()) : 0;
    const int best = std::max(own, entry ? entry->value : 0);
    const std::string score =
        best > 0
            ? ZO_Utils::WithSmallRest(ZO_Utils::ShortNotation8Digits(WorldBossDamageCalculator::StaticsToDamage(best)))
            : Localisation::Translate("Popup/str_WorldBossNonScore");
    _textScore->text = Localisation::Translate("Popup/str_WorldBossCurScore", score);
    _grade->UpdateData(entry && entry->value == best ? entry->position + 1 : 0);
}

void WorldBossDetail::SetBuff() {
    // A copy: the title data may be read again while the list stands.
    const ZO_WorldBossContentData today = ZO_GameData::battleData.worldBossData;
    CellList::Entries known;
    for (size_t i = 0; i < today.passiveList.size(); ++i)
        if (data_WorldBossBuffInfo::Find(today.passiveList[i].id)) known.push_back(int(i));
    _passives->Show<WorldBossPassiveItem>(known, [today](WorldBossPassiveItem& item, int index) {
        const ZO_WorldBossPassive& passive = today.passiveList[index];
        item.UpdateData(*data_WorldBossBuffInfo::Find(passive.id), passive.val,
                        index == today.bossBuff1 || index == today.bossBuff2);
    });
}
