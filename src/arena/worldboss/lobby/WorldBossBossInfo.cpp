#include "arena/worldboss/lobby/WorldBossBossInfo.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GameData.h"
#include "ui/widgets/RegionWindow.h"

void WorldBossBossInfo::UpdateData(const data_WorldBossInfo& row) {
    RegionWindow::Show(GetObject(), row.bgRes);
    _figure->UpdateData(true, row.dragonRes);
    _textName->text = Localisation::Translate(row.nameAlias);
    _tribeIcon->sprite = row.tribeIcon;
    _timeLeft->Start(ZO_BattleDataManager::LastEntrance());

    const ZO_WorldBossContentData& today = ZO_GameData::battleData.worldBossData;
    const int buffs[] = {today.bossBuff1, today.bossBuff2};
    for (size_t i = 0; i < std::size(buffs); ++i) {
        const auto* buff = data_WorldBossBuffInfo::Find(std::min(int(today.passiveList.size()) - 1, buffs[i]));
        _textBuffs[i]->text = buff ? Localisation::Translate(buff->nameAlias) : "";
    }
    _threatening.Restart(IEThreaten());
}

Routine WorldBossBossInfo::IEThreaten() {
    while (true) {
        co_await RealSeconds(6);
        _figure->PlayOnce("skill_01");
    }
}
