#include <gtest/gtest.h>

#include "battle/attacks/BotAttack.h"
#include "battle/attacks/Projectile.h"
#include "battle/attacks/ProjectileExplosion.h"
#include "battle/attacks/ProjectileNoneTarget.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "foundation/app/LaterLoadPool.h"
#include "gamedata/DataTable.h"
#include "program/Game.h"
#include "records/tables/GameData.h"
#include "settings/developer/Arena.h"

using SkillType = data_MonsterInfo::SkillType;
using Effect = data_MonsterInfo::SkillEffect;

namespace {

// An empty field, with the real fighters and tables.
struct Fight : testing::Test {
    Fight() {
        game.Frame();  // opens the scene
        LaterLoadPool::Spawn();
        DataTable::Instance().LoadData();
        game.Advance(0.1);
    }

    Bot& Spawn(int monsterId, BotType type, float x, double health = 1e6) {
        const data_MonsterInfo* row = data_MonsterInfo::Find(monsterId);
        Object* object = Pool::Find("Monsters")->Spawn(row->monsterRes);
        object->SetPosition({x, 0});
        Bot& bot = object->Get<Bot>();
        bot.Init({.botSequenceId = ++count, .botType = type, .monsterInfo = row},
                 {.hpPoint = health, .attackPoint = 1000});
        return bot;
    }
    // From nobody, and without any luck.
    static DamageData HitWith(double damage, ZO_MonsterSkillData skill = {}) {
        return {.damageData = std::make_shared<ZO_MonsterDamageData>(
                    ZO_MonsterDamageData{.dealerIndex = -1, .damage = damage, .skillDamage = 10 * damage}),
                .skillData = skill};
    }
    static void Remove(Bot& bot) {
        bot.Clear();
        Pool::Despawn(bot.GetObject());
    }
    static double Lost(const Bot& bot) { return bot.Stats().maxHealth - bot.CurHealth(); }

    Game game{{.data = testing::TempDir() + "fight", .seed = 1, .firstScene = "scEmpty"}};
    int count = 0;
};

constexpr int kHunter = 6401, kSlime = 1021, kShooter = 1004, kWolf = 4021;

}  // namespace

// A fighter whose effect is missing would hit with nothing to see, or not at all when its damage travels with a bullet.
TEST_F(Fight, FightersHaveABodyAndAllTheEffectsThatTheTableNames) {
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

TEST_F(Fight, FightersMeetAndStrikeOnTheBeat) {
    const struct {
        int left, right;
        float apart;  // where they stop, with some room for luck
    } cases[] = {{kHunter, kSlime, 2.2f}, {kWolf, kSlime, 1.9f}, {kShooter, kSlime, 7}};
    for (const auto& c : cases) {
        Bot& left = Spawn(c.left, BotType::HunterMonster, 0);
        Bot& right = Spawn(c.right, BotType::HunterEnemy, 15);  // without the weakness of a stage's enemies
        EXPECT_TRUE(left.isFacingRight());
        EXPECT_FALSE(right.isFacingRight());
        game.Advance(12);
        EXPECT_GT(Lost(left), 0) << c.left;
        EXPECT_GT(Lost(right), 0) << c.left;
        EXPECT_LT(left.Position().x, right.Position().x) << "they went through each other";
        Remove(left), Remove(right);
    }
}

TEST_F(Fight, ASwingReachesSixAndLosesForce) {
    Bot& hunter = Spawn(kHunter, BotType::Hunter, 0);
    std::vector<Bot*> enemies;
    for (int i = 0; i < 7; ++i) enemies.push_back(&Spawn(kSlime, BotType::DungeonBoss, 1 + 0.1f * float(i)));
    auto& attack = hunter.GetObject().Get<BotAttack>();
    attack.UpdateCriticalAttack(0, 0, 0, 0);
    attack.Action(BotAttack::AttackType::Normal);
    attack.OnAnim_Attack01_Bit();
    double expected = 1000;
    for (int i = 0; i < 6; ++i, expected *= 0.32) EXPECT_NEAR(Lost(*enemies[size_t(i)]), expected, 0.01) << i;
    EXPECT_EQ(Lost(*enemies[6]), 0);
}

TEST_F(Fight, ABulletGoesThroughAndWeakens) {
    Bot& shooter = Spawn(kShooter, BotType::HunterMonster, 0);
    Bot *first = &Spawn(kSlime, BotType::DungeonBoss, 6), *second = &Spawn(kSlime, BotType::DungeonBoss, 6.3f);
    auto& attack = shooter.GetObject().Get<BotAttack>();
    attack.UpdateCriticalAttack(0, 0, 0, 0);
    attack.Action(BotAttack::AttackType::Normal);
    attack.OnAnim_Attack01_Bit();
    EXPECT_EQ(Lost(*first), 0);  // it is still on its way
    shooter.StopBot(), first->StopBot();
    game.Advance(0.5);
    EXPECT_EQ(Lost(*first), 0);  // who has left the fight takes nothing
    EXPECT_GT(Lost(*second), 0);
}

TEST_F(Fight, ABulletForOneFighterHurtsNobodyElse) {
    for (const Projectile::Moving way : {Projectile::Moving::Line, Projectile::Moving::Curve}) {
        Bot *between = &Spawn(kSlime, BotType::DungeonBoss, 3), *target = &Spawn(kSlime, BotType::DungeonBoss, 6);
        auto& bullet = World::Create("bullet").Add<Projectile>();
        bullet.movingType = way;
        bullet.speed = 0.5f;
        bullet.Initialize(*target, HitWith(100), 12);
        game.Advance(0.2);
        EXPECT_EQ(Lost(*target), 0);
        game.Advance(0.1);
        EXPECT_NEAR(Lost(*target), 100, 0.1);
        EXPECT_EQ(Lost(*between), 0);
        Remove(*between), Remove(*target);
    }
}

TEST_F(Fight, SpellsLastAsLongAsTheySay) {
    const struct {
        Effect effect;
        float coef, seconds;
        double damage;  // besides the hit's own 100
        bool isHeld;    // still under the spell after half of its time
    } cases[] = {
        {Effect::Burning, 0.5f, 3, 6 * 50, true},  // every half second
        {Effect::Burning, 0.5f, 1.2f, 3 * 50, true},
        {Effect::MultiAttack, 1, 0.8f, 4 * 100, true},
        {Effect::Flash, 0.2f, 1, 200, false},  // of the skill's damage
        {Effect::Freze, 1, 2, 0, true},
        {Effect::Stun, 1, 2, 0, true},
        {Effect::ArmorBreak, 0.5f, 2, 0, true},
        {Effect::AStrike, 1, 2, 0, false},
    };
    for (const auto& c : cases) {
        Bot& bot = Spawn(kSlime, BotType::DungeonBoss, 0);
        bot.TakeDamage(HitWith(
            100, {.skillEffect = int(c.effect), .skillCoef = c.coef, .skillChance = 100, .skillDuration = c.seconds}));
        EXPECT_EQ(bot.botEffect(), Effect::No) << "it takes three frames";
        game.Advance(c.seconds / 2);
        EXPECT_EQ(bot.botEffect() == c.effect, c.isHeld) << NameOf(c.effect);
        EXPECT_EQ(bot.Stats().debuff_ArmorBreak, c.effect == Effect::ArmorBreak ? c.coef : 0);
        game.Advance(c.seconds / 2 + 0.7);
        EXPECT_EQ(bot.botEffect(), Effect::No) << NameOf(c.effect);
        EXPECT_EQ(bot.Stats().debuff_ArmorBreak, 0);
        EXPECT_NEAR(Lost(bot), 100 + c.damage, 0.1) << NameOf(c.effect);
        Remove(bot);
    }
}

TEST_F(Fight, TheDeadAreToldOnceAndBurnNoMore) {
    Bot& bot = Spawn(kSlime, BotType::Monster, 0, 220);
    int deaths = 0;
    double reported = 0;
    bot.onDeadNotify = [&](Bot& dead) {
        ++deaths;
        dead.Clear();  // as managers do
    };
    bot.onReceiveDamageNotify = [&](int, int, double damage) { reported += damage; };
    DamageData hit =
        HitWith(100, {.skillEffect = int(Effect::Burning), .skillCoef = 1, .skillChance = 100, .skillDuration = 9});
    bot.TakeDamage(hit);
    game.Advance(5);
    bot.TakeDamage(hit);
    EXPECT_EQ(deaths, 1);
    EXPECT_TRUE(bot.isDead());
    EXPECT_EQ(bot.CurHealth(), 0);
    EXPECT_EQ(reported, 0);  // nobody dealt it
}

TEST_F(Fight, WhoWasStoppedFightsAgainLikeWhoDied) {
    for (const bool dies : {true, false}) {
        Bot& bot = Spawn(kWolf, BotType::HunterMonster, 0);
        Bot& enemy = Spawn(kSlime, BotType::DungeonBoss, 9);  // comes nearer all the time
        if (dies)
            bot.TakeDamage(HitWith(1e8));
        else
            bot.StopBot();
        game.Advance(2);
        EXPECT_FALSE(bot.isPlaying());
        EXPECT_EQ(Lost(enemy), 0);
        bot.Revive(1);
        EXPECT_EQ(Lost(bot), 0);
        game.Advance(5);
        EXPECT_GT(Lost(enemy), 0);
        Remove(bot), Remove(enemy);
    }
}

// What players see of a fight must not change it either: effects and numbers have their own luck.
TEST(Fights, OfOneSeedAreTheSame) {
    const auto fight = [](uint64_t seed) {
        Game game({.data = testing::TempDir() + "seeds", .seed = seed, .firstScene = "scArena"});
        game.Advance(40);
        std::string end = std::to_string(World::FindComponent<Arena>()->CountKills());
        std::vector<Bot*> bots;
        World::SceneRoot().CollectInChildren(bots);
        for (const Bot* bot : bots)
            end += " " + std::to_string(bot->CurHealth()) + "@" + std::to_string(bot->Position().x);
        return end;
    };
    const std::string first = fight(5);
    EXPECT_EQ(fight(5), first);
    EXPECT_NE(fight(6), first);
}
