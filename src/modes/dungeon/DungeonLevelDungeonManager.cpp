#include "modes/dungeon/DungeonLevelDungeonManager.h"

#include "engine/text/Localisation.h"
#include "engine/view/MainCamera.h"
#include "gamedata/ZO_GamePlay.h"
#include "modes/dungeon/DungeonBossHealthBar.h"
#include "records/tables/GameData.h"

void DungeonLevelDungeonManager::Spwn(const data_DungeonInfo& dungeon, int level,
                                      DungeonBossHealthBar& dungeonHealthBar) {
    _clearCount = 0;
    const data_MonsterInfo* row = data_MonsterInfo::Find(dungeon.monsterId);
    if (!row) return;
    const float rightEdge = MainCamera::Find()->GetObject().Position().x + MainCamera::View().HalfWidth();
    const Fighter guardian{
        .data = {.botType = BotType::DungeonBoss, .monsterInfo = row},
        .place = {rightEdge - 1.5f, monsterSpawnPoints[0]->Position().y},
        .level = ZO_GamePlay::GetLevelDataDungeonMonster(data_MonsterInfo::Rating::DungeonBoss, level),
        .pool = GlobalStrings::POOL_MONSTER_DUNGEON};
    Bot* boss = AddEnemy(guardian);
    if (!boss) return;
    boss->OrderInLayer(boss->OrderInLayer() - 100);  // it would hide all who fight it
    boss->onTakeDamage = [bar = Ref(dungeonHealthBar)](double damage) { bar->UpdateHealth(damage); };

    dungeonHealthBar.UpdateData(Tables().constData.dungeonBossLife, guardian.level.hpPoint, dungeon.rewardType);
    dungeonHealthBar._textName->text =
        Localisation::Translate(row->nameAlias) + " · " + Localisation::Translate("Battle/str_DungeonFloor", level);
    dungeonHealthBar.onClearCallback = [this] { OnClearHealthBar(); };
}

void DungeonLevelDungeonManager::OnClearHealthBar() {
    ++_clearCount;
    onBarBroken();
    if (_clearCount >= Tables().constData.dungeonBossLife) Each([](Bot& boss) { boss.DoDie(); });
}
