#include "arena/worldboss/battle/WorldBossLevelHunterManager.h"

#include "gamedata/ZO_GamePlay.h"
#include "records/tables/SideModes.h"

void WorldBossLevelHunterManager::OnShowWorldBossSkillBuff() {
    const bool isOn = std::ranges::any_of(ZO_GamePlay::buffGame.skillBuffList, [](const ZO_Buff& buff) {
        return data_WorldBossSkillInfo::FindByType(PassiveType(buff.buffId)) != nullptr;
    });
    Each([=](Bot& bot) { bot.OnHandleChangePowerUpBuff(isOn && bot.isPlaying()); });
}
