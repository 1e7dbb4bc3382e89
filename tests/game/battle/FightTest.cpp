#include <gtest/gtest.h>

#include "battle/Arena.h"
#include "battle/attacks/ProjectileExplosion.h"
#include "battle/attacks/ProjectileNoneTarget.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "foundation/Game.h"
#include "foundation/LaterLoadPool.h"
#include "gamedata/DataTable.h"
#include "records/tables/GameData.h"

using SkillType = data_MonsterInfo::SkillType;

// A fighter whose effect is missing would hit with nothing to see, or not at all when its damage travels with a bullet.
TEST(Fighters, HaveABodyAndAllTheEffectsThatTheTableNames) {
    Game game({.data = testing::TempDir() + "fighters", .firstScene = "scEmpty"});
    LaterLoadPool::Spawn();
    DataTable::Instance().LoadData();
    game.Advance(0.1);
    const auto spawn = [](const char* pool, const std::string& name) { return Pool::Find(pool)->Spawn(name); };
    for (const data_MonsterInfo& row : Tables().monsterInfoList) {
        if (row.role == data_MonsterInfo::Role::DUNGON_BOSS) continue;  // of other modes
        EXPECT_TRUE(spawn("Monsters", row.monsterRes)) << row.monsterRes;
        const char* pool = row.role == data_MonsterInfo::Role::PET ? "PetSkillEffect" : "GameEffect";
        for (const std::string& name : {row.bulletAttack01, row.bulletAttack02, row.bulletSkill01, row.hitEffect})
            EXPECT_TRUE(name.empty() || spawn(pool, name)) << name << " of " << row.monsterRes;
        if (row.role >= data_MonsterInfo::Role::HUNTER) continue;
        EXPECT_TRUE(spawn(pool, row.bulletAttack02)->Find<ProjectileExplosion>()) << row.bulletAttack02;
        if (row.skillType == SkillType::Attack_Shoot) {
            EXPECT_TRUE(spawn(pool, row.bulletSkill01)->Find<ProjectileNoneTarget>()) << row.bulletSkill01;
        }
    }
}
