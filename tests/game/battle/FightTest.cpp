/*
 * Puts real fighters from the game's tables and pools into an empty scene and checks what they do
 * to each other: swings, bullets, spells, pushes, shields, pets and deaths. The Fight fixture
 * starts a game with a fixed seed, loads the tables and resets the player before each test. Its
 * helpers spawn bots, keep them still where needed and read the health they lost. Some tests let
 * time pass and the bots act; others call an attack's Action and then its animation hit by hand,
 * in that order. The last test plays whole arena fights and compares how they end.
 */
#include <gtest/gtest.h>

#include <deque>

#include "backend/ZO_PlayerData.h"
#include "battle/attacks/BotAttack.h"
#include "battle/attacks/Projectile.h"
#include "battle/attacks/ProjectileExplosion.h"
#include "battle/attacks/ProjectileNoneTarget.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/SpawnItemHelper.h"
#include "battle/stage/GamePlayController.h"
#include "engine/animation/PuppetView.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/templates/Template.h"
#include "foundation/app/LaterLoadPool.h"
#include "gamedata/DataTable.h"
#include "program/Game.h"
#include "records/tables/GameData.h"
#include "settings/developer/Arena.h"
#include "tests/game/HubEvents.h"

using SkillType = data_MonsterInfo::SkillType;
using TeamRole = data_MonsterInfo::TeamRole;
using Effect = data_MonsterInfo::SkillEffect;

namespace {

// An empty field, with the real fighters and tables.
struct Fight : testing::Test {
    Fight() {
        game.Frame();  // opens the scene
        LaterLoadPool::Spawn();
        DataTable::Instance().LoadData();
        game.Advance(0.1);
        ZO_PlayerData::ResetPlayerData();
        // Comes last because it turns the player's data into buffs: before the reset it would work
        // from the data of the previous test.
        ZO_BuffManager::UpdateAll();
    }

    Bot& Spawn(int monsterId, BotType type, float x, double health = 1e6) {
        return Spawn(data_MonsterInfo::Find(monsterId), type, x, health);
    }
    // The row is passed on as a pointer, so it has to outlive the bot. A million of health lets a
    // bot survive the usual hits, and an attack of 1000 makes shares of it easy to read.
    Bot& Spawn(const data_MonsterInfo* row, BotType type, float x, double health = 1e6) {
        Object* object = Pool::Find("Monsters")->Spawn(row->monsterRes);
        object->SetPosition({x, 0});
        Bot& bot = object->Get<Bot>();
        bot.Init({.botSequenceId = ++count, .botType = type, .monsterInfo = row},
                 {.hpPoint = health, .attackPoint = 1000});
        return bot;
    }
    // One who neither walks nor reaches anybody.
    const data_MonsterInfo* Idle(const data_MonsterInfo& row) {
        // Works on a copy, since other bots use the table's row too. With ccRegister at 0 it does
        // not resist spells either.
        data_MonsterInfo& idle = idleRows.emplace_back(row);
        idle.speed = idle.ccRegister = idle.skillCoolTime = 0;
        idle.radiusCheck = 0.25f;
        return &idle;
    }
    Bot& SpawnDummy(float x) { return Spawn(Idle(*data_MonsterInfo::Find(1021)), BotType::DungeonBoss, x); }
    // One of the player's monsters, with its bonuses. It stands still while it sees an enemy.
    Bot& SpawnOwn(TeamRole role) {
        // Takes the first row of that role, so the table must have one. The monster enters the
        // inventory before its spec is updated, and Revive comes last, to fill its health up to
        // the new maximum.
        const data_MonsterInfo& row = *std::ranges::find(Tables().monsterInfoList, role, &data_MonsterInfo::teamRole);
        ZO_PlayerData::monsterInventory.AddMonster({.level = 10, .id = row.monsterId});
        Bot& bot = Spawn(Idle(row), BotType::HunterMonster, -1);
        bot.OnUpdateBattleSpec();
        bot.Revive(1);
        return bot;
    }
    // From nobody, and without any luck.
    static DamageData HitWith(double damage, ZO_MonsterSkillData skill = {}) {
        // The skill damage is ten times the plain damage, so a test can tell which of the two an
        // effect is worked out from: Flash with 0.2 takes 200 for a hit of 100, not 20.
        return {.damageData = std::make_shared<ZO_MonsterDamageData>(
                    ZO_MonsterDamageData{.dealerIndex = -1, .damage = damage, .skillDamage = 10 * damage}),
                .skillData = skill};
    }
    static void Remove(Bot& bot) {
        bot.Clear();
        Pool::Despawn(bot.GetObject());
    }
    static double Lost(const Bot& bot) { return bot.Stats().maxHealth - bot.CurHealth(); }

    // A deque leaves its elements in place as it grows, so the pointers from Idle stay good. It is
    // declared before game and therefore destroyed after it, so the rows outlive the game's bots.
    std::deque<data_MonsterInfo> idleRows;
    Game game{{.seed = 1, .firstScene = "scEmpty"}};
    int count = 0;
    HubEvents<> told;
};

constexpr int kHunter = 6401, kSlime = 1021, kShooter = 1004, kWolf = 4021;
constexpr int kShieldResearch = 305;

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
        // Relies on the order of the Role values: from HUNTER on, the parts below are not asked
        // for.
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
        Remove(left);
        Remove(right);
    }
}

TEST_F(Fight, ASwingReachesSixAndLosesForce) {
    Bot& hunter = Spawn(kHunter, BotType::Hunter, 0);
    std::vector<Bot*> enemies;
    // The seven stand 0.1 apart, and each next one gets 0.32 of the damage before it: 1000, 320,
    // 102.4 and so on to about 3.4. The seventh gets nothing.
    for (int i = 0; i < 7; ++i) enemies.push_back(&Spawn(kSlime, BotType::DungeonBoss, 1 + 0.1f * float(i)));
    auto& attack = hunter.GetObject().Get<BotAttack>();
    // Takes the luck out, as a critical hit would spoil the exact numbers.
    attack.UpdateCriticalAttack(0, 0, 0, 0);
    // Action prepares the swing and the animation's hit deals it. With no frame between them,
    // nobody has moved from where they were placed.
    attack.Action(BotAttack::AttackType::Normal);
    attack.OnAnim_Attack01_Bit();
    double expected = 1000;
    for (int i = 0; i < 6; ++i, expected *= 0.32) EXPECT_NEAR(Lost(*enemies[size_t(i)]), expected, 0.01) << i;
    EXPECT_EQ(Lost(*enemies[6]), 0);
}

TEST_F(Fight, ABulletGoesThroughAndWeakensAtAnyFrameRate) {
    // At 15 frames a second the bullet has seven or eight frames to reach a target 6 away, so it
    // covers much ground in each. It still has to strike each of the three once, keeping 0.52 of
    // its force every time: 1000, 520, 270.4.
    for (const int rate : {15, 30, 60, 144}) {
        game.GetPlatform().SetStep(1.0 / rate);
        std::vector<Bot*> targets;
        for (const float x : {2.f, 4.f, 6.f}) targets.push_back(&SpawnDummy(x));
        Object& bullet = *Pool::Find("GameEffect")->Spawn(data_MonsterInfo::Find(kShooter)->bulletAttack01);
        bullet.Get<ProjectileExplosion>().Initialize(Layers::Mask(Layers::Enemy), {6, 0}, HitWith(1000), 7, "");
        EXPECT_EQ(Lost(*targets[0]), 0) << "it is still on its way";
        game.Advance(0.5);
        EXPECT_NEAR(Lost(*targets[0]), 1000, 0.1) << rate;
        EXPECT_NEAR(Lost(*targets[1]), 520, 0.1) << rate;
        EXPECT_NEAR(Lost(*targets[2]), 270.4, 0.1) << rate;
        EXPECT_FALSE(bullet.IsActive());
        for (Bot* target : targets) Remove(*target);
    }
}

TEST_F(Fight, ABulletForOneFighterHurtsNobodyElse) {
    for (const Projectile::Moving way : {Projectile::Moving::Line, Projectile::Moving::Curve}) {
        // One stands in the way at 3, and the bullet has to pass it on the straight path as well
        // as on the curved one.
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
        Remove(*between);
        Remove(*target);
    }
}

TEST_F(Fight, SpellsLastAsLongAsTheySay) {
    // Burning takes coef times the damage every half second, and a half second begun counts whole:
    // 1.2 / 0.5 is 2.4, so there are 3 beats of 50. MultiAttack repeats the full hit 4 times.
    // Flash takes 0.2 of a skill damage of 1000.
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
        // Compares two truth values, so a spell that acts at once must already be gone by now.
        EXPECT_EQ(bot.botEffect() == c.effect, c.isHeld) << NameOf(c.effect);
        EXPECT_EQ(bot.Stats().debuff_ArmorBreak, c.effect == Effect::ArmorBreak ? c.coef : 0);
        // The extra 0.7 seconds leave room for the late start and the last beat.
        game.Advance(c.seconds / 2 + 0.7);
        EXPECT_EQ(bot.botEffect(), Effect::No) << NameOf(c.effect);
        EXPECT_EQ(bot.Stats().debuff_ArmorBreak, 0);
        EXPECT_NEAR(Lost(bot), 100 + c.damage, 0.1) << NameOf(c.effect);
        Remove(bot);
    }
}

TEST_F(Fight, APushDiesAway) {
    Bot& pushed = SpawnDummy(0);
    pushed.PushBack({10, 0});
    game.Advance(2);
    const float rest = pushed.Position().x;
    EXPECT_NEAR(rest, 1.5f, 0.3f);
    game.Advance(1);
    // The compare is exact because the push has to end at zero speed, not fade into an endless
    // creep.
    EXPECT_EQ(pushed.Position().x, rest);
}

TEST_F(Fight, TheDeadAreToldOnceAndBurnNoMore) {
    // The hit takes 100 and each beat of the burning another 100, so 220 health is used up by the
    // second beat, long before the nine seconds are over.
    Bot& bot = Spawn(kSlime, BotType::Monster, 0, 220);
    int deaths = 0;
    double reported = 0;
    bot.onDeadNotify = [&](Bot& dead) {
        ++deaths;
        // The bot is cleared from within its own notice, while the call that hurt it is still
        // running, so that call must be able to go on afterwards.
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
    // Both ways out of the fight must lead to the same state: no blows for two seconds, then full
    // health and blows again after Revive.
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
        Remove(bot);
        Remove(enemy);
    }
}

TEST_F(Fight, AShieldIsGivenOnceALife) {
    ZO_PlayerData::laboratoryData.SetLevel(kShieldResearch, 20);
    // Research reaches the fighters through the buffs, so these are worked out again before the
    // tank is spawned.
    ZO_BuffManager::UpdateAll();
    Bot& tank = SpawnOwn(TeamRole::MainTanker);
    for (const char* life : {"first", "second"}) {
        // Revive makes the shield due again, and the next spec update gives it. A further update
        // in the same life must not add a second one.
        tank.Revive(1);
        tank.OnUpdateBattleSpec();
        const double shielded = tank.CurHealth();
        EXPECT_GT(shielded, tank.Stats().maxHealth) << life;
        tank.OnUpdateBattleSpec();  // something was trained meanwhile
        EXPECT_NEAR(tank.CurHealth(), shielded, 1e-6 * shielded) << life;
    }
}

TEST_F(Fight, ASkillPushesThoseItHitsAndADeathKeepsItsCoolDown) {
    const data_MonsterInfo& row = *std::ranges::find_if(Tables().monsterInfoList, [](const data_MonsterInfo& row) {
        return row.skillType == SkillType::Attack_Physic && row.konckBack > 0 &&
               row.role < data_MonsterInfo::Role::HUNTER;
    });
    Bot& bot = Spawn(Idle(row), BotType::HunterMonster, 0);
    Bot& target = Spawn(Idle(*data_MonsterInfo::Find(kSlime)), BotType::Monster, 0.2f);
    auto& attack = bot.GetObject().Get<BotAttack>();
    // Idle has set the cool-down to 0, so one of 5 seconds is given here for the second half of
    // the test.
    attack.UpdateSkillSpec(10, 10, 5);
    attack.Action(BotAttack::AttackType::Skill);
    attack.OnAnim_Skill01_Bit();
    game.Advance(1);
    EXPECT_GT(target.Position().x, 0.3f);
    Remove(target);

    bot.TakeDamage(HitWith(1e8));
    // Twenty seconds are four times the cool-down, yet the skill is not ready afterwards: time
    // spent dead does not count. Five living seconds then make it ready.
    game.Advance(20);
    bot.Revive(1);
    EXPECT_FALSE(attack.AllowSkil()) << "nobody's skill is ready because he was dead";
    game.Advance(5);
    EXPECT_TRUE(attack.AllowSkil());
}

TEST_F(Fight, SkillsOfHunterBossesAndLegendsPushThoseTheyHit) {
    constexpr int kWarden = 9001, kMossback = 6009;
    // The hits are pointers to methods, so that one loop can call either skill's. A target starts
    // at 0.2 and cannot walk, so passing 0.3 proves the push.
    const struct {
        int fighter;
        BotType type;
        void (BotAttack::*hit)();
    } skills[] = {{kHunter, BotType::Hunter, &BotAttack::OnAnim_Skill01_Bit},
                  {kHunter, BotType::Hunter, &BotAttack::OnAnim_Skill02_Bit},
                  {kWarden, BotType::HunterMonster, &BotAttack::OnAnim_Skill01_Bit},
                  {kMossback, BotType::HunterMonster, &BotAttack::OnAnim_Skill01_Bit}};
    for (const auto& skill : skills) {
        Bot& bot = Spawn(Idle(*data_MonsterInfo::Find(skill.fighter)), skill.type, 0);
        Bot& target = Spawn(Idle(*data_MonsterInfo::Find(kSlime)), BotType::Monster, 0.2f);
        auto& attack = bot.GetObject().Get<BotAttack>();
        attack.Action(BotAttack::AttackType::Skill);
        (attack.*skill.hit)();
        game.Advance(1);
        EXPECT_GT(target.Position().x, 0.3f) << skill.fighter;
        Remove(target);
        Remove(bot);
    }
}

TEST_F(Fight, AStagesBossHitsHardOneTimeInFour) {
    const data_MonsterInfo& row = *data_MonsterInfo::Find(9001);
    Bot& boss = Spawn(&row, BotType::Monster_Boss, 0);
    auto& attack = boss.GetObject().Get<BotAttack>();
    int critical = 0;
    // Action draws the luck of a blow anew, so no time has to pass between the calls. About 24 %
    // should come out better than plain. Chance alone makes the count stray by some 13, so 50 is a
    // wide margin.
    for (int i = 0; i < 1000; ++i) {
        attack.Action(BotAttack::AttackType::Normal);
        critical += attack.damageState() != DamageState::None;
    }
    EXPECT_NEAR(critical, 240, 50);
}

TEST_F(Fight, EveryPetDoesWhatItsSkillSays) {
    // Where a bonus is meant for one role, the gain is a difference or a ratio between two roles,
    // so a bonus handed to both would not make it grow.
    const struct {
        int pet;
        int struck;  // how often two enemies are
        // What it does besides, told as a number that must grow.
        std::function<double(Bot& tank, Bot& melee, Bot& range, Bot& enemy)> gain;
    } cases[] = {
        {12001, 2, [](Bot&, Bot&, Bot&, Bot& enemy) { return enemy.botEffect() == Effect::Pet_Stun; }},
        {12002, 0, [](Bot& tank, Bot&, Bot&, Bot&) { return tank.CurHealth(); }},
        {12003, 2,
         [](Bot& tank, Bot& melee, Bot&, Bot&) { return tank.Stats().evadeChance - melee.Stats().evadeChance; }},
        {13002, 1, [](auto&...) { return ZO_PlayerData::GetMoney("MS"); }},
        {13003, 2,
         [](Bot&, Bot& melee, Bot& range, Bot&) { return melee.Stats().attackPower / range.Stats().attackPower; }},
        {14001, 1, [](auto&...) { return ZO_PlayerData::GetMoney("GD"); }},
        {14002, 4, [](Bot&, Bot&, Bot&, Bot& enemy) { return Lost(enemy); }},  // a blow, and the lightning
        {15001, 2,
         [](Bot& tank, Bot& melee, Bot&, Bot&) { return melee.Stats().isInvincible - tank.Stats().isInvincible; }},
        {15002, 2, [](Bot&, Bot&, Bot& range, Bot&) { return range.Stats().advantagePower; }},
    };
    for (const auto& c : cases) {
        ZO_PlayerData::petDragonSkillInventory.AddPetDragon({.id = c.pet, .lv = 100});
        Bot& tank = SpawnOwn(TeamRole::MainTanker);
        Bot& melee = SpawnOwn(TeamRole::MeleeDealer);
        Bot& range = SpawnOwn(TeamRole::RangeDealer);
        Bot& near = SpawnDummy(2);
        Bot& far = SpawnDummy(3);
        int struck = 0;
        near.onTakeDamage = far.onTakeDamage = [&](double) { ++struck; };
        // At half health there is room for a healing pet to show its work.
        tank.Revive(0.5f);
        Bot& pet = Spawn(c.pet, BotType::Pet, 0);
        // Switched off, the pet does not attack by itself and disturb the count.
        pet.SetEnabled(false);
        const data_PetSkillInfo& skill = *data_PetSkillInfo::Find(pet.monsterInfo()->skillId);
        const double before = c.gain(tank, melee, range, near);

        auto& attack = pet.GetObject().Get<BotAttack>();
        attack.Action(BotAttack::AttackType::Skill);
        // Skills for the player's own side are dealt by the second hit of the animation, the
        // others by the first.
        if (skill.targetLayer == "Player")
            attack.OnAnim_Skill02_Bit();
        else
            attack.OnAnim_Skill01_Bit();
        game.Advance(0.3);
        EXPECT_EQ(struck, c.struck) << c.pet;
        EXPECT_GT(c.gain(tank, melee, range, near), before) << c.pet;
        // The two looks fall 0.2 seconds before the end and 0.3 after it: 0.3 + (seconds - 0.5),
        // then 0.5 more. A skill without a duration skips them.
        if (const float seconds = skill.CalcDuration(100); seconds > 0) {
            game.Advance(seconds - 0.5);
            EXPECT_GT(c.gain(tank, melee, range, near), before) << "the help of " << c.pet << " ends too early";
            game.Advance(0.5);
            EXPECT_EQ(c.gain(tank, melee, range, near), before) << "the help of " << c.pet << " never ends";
        }
        // The callbacks refer to struck, which is gone after this pass, while the pooled bots may
        // be used again.
        near.onTakeDamage = far.onTakeDamage = nullptr;
        for (Bot* bot : {&tank, &melee, &range, &near, &far, &pet}) Remove(*bot);
    }
}

TEST_F(Fight, TheHunterDrinksFromItsFirstTargetOnly) {
    ZO_BuffManager::specHunterBattle.hpVamp = 0.1f;
    Bot& hunter = Spawn(kHunter, BotType::Hunter, 0);
    hunter.OnUpdateBattleSpec();
    hunter.Revive(0.5f);
    hunter.OnUpdateBattleSpec();
    const double health = hunter.CurHealth();
    // The first argument is the target's place among those hit: 1 gives nothing, while 0 gives a
    // tenth of 20, which is 2. The huge last hit shows that drinking stops at full health.
    hunter.OnReceiveDamageNotify(1, 20);
    EXPECT_EQ(hunter.CurHealth(), health);
    hunter.OnReceiveDamageNotify(0, 20);
    EXPECT_NEAR(hunter.CurHealth(), health + 2, 1e-3);
    hunter.OnReceiveDamageNotify(0, 1e30);
    EXPECT_EQ(Lost(hunter), 0);
}

TEST_F(Fight, ABossCastsItsSpellAndShakesTheCameraByItsKindOfSkill) {
    const struct {
        SkillType type;
        int shakes;     // by the second skill; the first adds one
        float seconds;  // that its effect stays
        double behind;  // of the damage, for those behind the first
    } cases[] = {{SkillType::Attack_Thrower, 1, 1.2f, 1},
                 {SkillType::Attack_Explosion, 1, 1.2f, 1},
                 {SkillType::Attack_BigBlast, 0, 1, 1},
                 {SkillType::Attack_Flash, 1, 1, 0.25},
                 {SkillType::Attack_Physic, 1, 1, 1}};
    // A copy, so that the kind of skill can change without touching the table. It is declared
    // outside the loop because each boss gets a pointer to it.
    data_MonsterInfo row =
        *std::ranges::find(Tables().monsterInfoList, SkillType::Attack_Thrower, &data_MonsterInfo::skillType);
    row.skillEffect = Effect::Stun;
    row.skillDuration = 2;
    for (const auto& c : cases) {
        row.skillType = c.type;
        Bot& boss = Pool::Find("Monsters")->Spawn(row.monsterRes)->Get<Bot>();
        boss.Init({.botType = BotType::HunterMonster_Boss, .monsterInfo = &row},
                  {.hpPoint = 1, .attackPoint = 1000, .ccChance = 100});
        boss.SetEnabled(false);
        Bot& first = SpawnDummy(1);
        Bot& second = SpawnDummy(1.5f);
        auto& attack = boss.GetObject().Get<BotAttack>();

        told.Forget();
        attack.Action(BotAttack::AttackType::Skill02);
        attack.OnAnim_Skill02_Bit();
        EXPECT_EQ(told[GameplayEventType::CastingCameraShake], c.shakes) << NameOf(c.type);
        game.Advance(c.seconds - 0.05);
        EXPECT_TRUE(World::Find(row.bulletSkill01)) << NameOf(c.type);
        EXPECT_EQ(first.botEffect(), Effect::No) << "the second skill has no spell";
        game.Advance(0.1);
        EXPECT_FALSE(World::Find(row.bulletSkill01)) << NameOf(c.type);

        told.Forget();
        attack.Action(BotAttack::AttackType::Skill);
        attack.OnAnim_Skill01_Bit();
        // Long enough for the hits to arrive, yet shorter than the stun of 2 seconds.
        game.Advance(1.5);
        EXPECT_EQ(told[GameplayEventType::CastingCameraShake], c.shakes + 1) << NameOf(c.type);
        EXPECT_EQ(second.botEffect(), Effect::Stun) << NameOf(c.type);
        // A ratio does not depend on how strong the skills are.
        EXPECT_NEAR(Lost(second) / Lost(first), c.behind, 1e-3) << NameOf(c.type);
        for (Bot* bot : {&boss, &first, &second}) Remove(*bot);
    }
}

TEST_F(Fight, SomeLetThingsFallWhenTheyAreHitOrDie) {
    const struct {
        bool whenHit, whenDie;
        float chance;
        int items;  // of two hits and a deadly one
    } cases[] = {{true, false, 1, 2}, {false, true, 0.1f, 1}, {true, true, 0, 0}};
    for (const auto& c : cases) {
        const data_MonsterInfo* row = data_MonsterInfo::Find(kSlime);
        // Made hidden, so that the helper is added and set up before the fighter becomes active.
        Object& object =
            Template::Find("Prefabs/Monster/monster", "figure", row->monsterRes)->MakeHidden(World::SceneRoot());
        auto& helper = object.Add<SpawnItemHelper>();
        helper.spawnWhenHit = c.whenHit;
        helper.spawnWhenDie = c.whenDie;
        helper.chanceSpawn = c.chance;
        helper.Items = {"Prefabs/Fx/FxFlash"};
        object.SetActive(true);
        Bot& bot = object.Get<Bot>();
        bot.Init({.botType = BotType::Monster, .monsterInfo = row}, {.hpPoint = 1e6});
        // The third hit is the deadly one and does not count as a mere hit: with whenHit alone two
        // items fall, not three.
        for (const double damage : {1., 1., 1e9}) bot.TakeDamage(HitWith(damage));
        int items = 0;
        // Destroying each item found ends the loop and also clears the field for the next case.
        for (; Object* item = World::Find("FxFlash"); ++items) item->Destroy();
        EXPECT_EQ(items, c.items);
    }
}

TEST_F(Fight, WhoIsHitAllTheTimeFlashesTwiceASecond) {
    Bot& bot = SpawnDummy(0);
    const auto& body = bot.anim->GetObject().Get<PuppetView>();
    int flashes = 0;
    // The bot is hit in each of 240 frames, but only a change from no white to some white is
    // counted. That gives one flash at once and eight more within the four seconds.
    for (int frame = 0; frame < 4 * 60; ++frame) {
        const bool wasWhite = body.fill.a > 0;
        bot.TakeDamage(HitWith(1));
        flashes += !wasWhite && body.fill.a > 0;
        game.Frame();
    }
    EXPECT_EQ(flashes, 9);
}

// What players see of a fight must not change it either: effects and numbers have their own luck.
TEST(Fights, OfOneSeedAreTheSame) {
    // Each fight gets its own Game, and its end is written down as kills, health and places. For
    // two texts to match, luck must come from the seed alone, and nothing may be left over from
    // the fight before.
    const auto fight = [](uint64_t seed) {
        Game game({.seed = seed, .firstScene = "scArena"});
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
    // Without this check, a fight that ignores its seed would pass too.
    EXPECT_NE(fight(6), first);
}
