/*
 * Plays visits to the monster screen and claims medals. As with weapons, the manager stages
 * accepted actions in its jobInfo, and UpgradeMonster applies them to the inventory and the purse.
 * The tests check that a refusal stages nothing, that income of a visit can be spent within it,
 * and that random series of actions are committed exactly as staged. The medal test needs no
 * visit: it sets the monster buffs directly and looks at which medals may be claimed.
 */
#include <random>

#include "battle/buffs/ZO_BuffManager.h"
#include "monster/medals/Medals.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "tests/game/backend/PlayerFixture.h"

namespace {

struct MonsterVisit : PlayerTest {
    using Manager = Zo_MonsterUpgradeManager;
    // Each of these gets the same amount in Open. The list holds the crystal that 6019 needs but
    // not the one of 6009, which is why 6009 is refused below in spite of 1e9 of everything here.
    static constexpr const char* kCodes[] = {"MS", "HC", "MES", "PSG", "MagicPowder", "TeardropCrystal"};

    MonsterVisit() { SignIn(); }

    void Open(std::vector<ZO_MonsterData> monsters, double money) {
        ZO_PlayerData::monsterInventory.monsters = std::move(monsters);
        for (const char* code : kCodes) SetMoney(code, money);
        manager.Init();
    }
    // Also used after Open to change one balance. The manager has been initialised by then, so it
    // has to look at the purse when it acts.
    static void SetMoney(const char* code, double money) { ZO_PlayerData::gamePlayData.virtualCurrency[code] = money; }
    // Selects a monster for the actions that follow. The selection stays until the next call, so
    // several actions can be called on the manager in a row.
    Manager& With(int monsterId) {
        manager.UpdateData(*data_MonsterInfo::Find(monsterId));
        return manager;
    }

    Manager& manager = ZO_GamePlay::monsterUpgradeManager;
};

}  // namespace

TEST_F(MonsterVisit, WhatIsRefusedChangesNothing) {
    const auto enchant = [](Manager& m) { return m.DoEnchant(10); };
    const auto improve = [](Manager& m) { return m.DoImprove(10); };
    const auto poten = [](Manager& m) { return m.DoPoten(); };
    const auto pierce = [](Manager& m) { return m.DoPenetration(2); };
    // Having exactly the price is not enough; the balance must be above it.
    const double tenLevels = Manager::GetMonsterEnchantPrice(Manager::Rating::A, 1, 10, false);
    // All of these must be refused, each for the one reason in its name. Where a limit is tested,
    // the step leads across it: level 4995 and ten more would be 5005, and a penetration of 19 or
    // 199 would go to 21 or 201. Merging takes whole tens, so 15 copies are refused although ten
    // of them could be merged.
    const struct {
        const char* what;
        ZO_MonsterData monster;
        double money;
        bool (*action)(Manager&);
    } cases[] = {
        {"stones that only equal the price", {.id = 3001}, tenLevels, enchant},
        {"beyond the highest level", {.level = 4995, .id = 3001}, 1e30, enchant},
        {"a legend without its own tribe's crystals", {.id = 6009}, 1e9, enchant},
        {"a skill beyond the monster's grade", {.level = 200, .ptLv = 19, .id = 3001}, 1e30, pierce},
        {"a skill beyond its highest level", {.level = 5500, .ptLv = 199, .id = 3001}, 1e30, pierce},
        {"a skill that it lacks", {.id = 3001}, 1e9, [](Manager& m) { return m.DoSecondSkillEnchant(1); }},
        {"essence out of rating S", {.id = 4003, .parts = 9}, 0, [](Manager& m) { return m.DoDecomposition(1); }},
        {"a merge and a half", {.id = 3001, .parts = 15}, 0, [](Manager& m) { return m.DoImprove(15); }},
        {"nine copies", {.id = 3001, .parts = 9}, 0, improve},
        {"nothing to merge into", {.id = 5002, .parts = 10}, 0, improve},
        {"potential for the last copy", {.id = 4003, .parts = 2}, 1e9, poten},
        {"potential without stones", {.id = 4003, .parts = 3}, 19, poten},
        {"potential of rating A", {.id = 3001, .parts = 99}, 1e9, poten},
        {"potential after the last step", {.id = 4003, .parts = 99, .poten = 20}, 1e9, poten},
    };
    for (const auto& c : cases) {
        Open({c.monster}, c.money);
        EXPECT_FALSE(c.action(With(c.monster.id))) << c.what;
        EXPECT_EQ(ToJson(manager.monsters()), ToJson(std::vector{c.monster})) << c.what;
        // Not even an entry of zero may be staged, as the commit would go through it.
        EXPECT_TRUE(manager.jobInfo.money.empty()) << c.what;
    }
    // Relies on the visit left open by the last case, which has plenty of money and a single
    // monster, 4003.
    EXPECT_FALSE(With(1001).DoEnchant(1)) << "not owned";
}

TEST_F(MonsterVisit, ALegendPaysThreeCurrenciesAndLearnsFromEssenceOfTheSameVisit) {
    // All balances start at zero and the three currencies of an enchant are then set one by one,
    // so no essence is there for the skill.
    Open({{.id = 6019}, {.id = 5002, .parts = 1}}, 0);
    SetMoney("MS", 100);
    SetMoney("MagicPowder", 4);
    SetMoney("TeardropCrystal", 1);
    EXPECT_TRUE(With(6019).DoEnchant(1));
    // Still meant for 6019, which the line above selected. Decomposing selects another monster, so
    // 6019 has to be selected again afterwards.
    EXPECT_FALSE(manager.DoSecondSkillEnchant(1));
    EXPECT_TRUE(With(5002).DoDecomposition(1));
    EXPECT_TRUE(With(6019).DoSecondSkillEnchant(1));
    ZO_PlayerData::UpgradeMonster(manager.jobInfo);
    // One level costs exactly the 4 powder and 1 crystal given. For these two, unlike the stones,
    // having just the price is enough.
    EXPECT_EQ(ZO_PlayerData::GetMoney("MagicPowder") + ZO_PlayerData::GetMoney("TeardropCrystal"), 0);
    // The one copy of 5002 brought 160 essence and the skill level took about 31, which leaves
    // about 129.
    EXPECT_NEAR(ZO_PlayerData::GetMoney("MES"), 160 - 31, 1);
}

// Among them: training what a merge has made, merging up a chain and again, merging away all after a potential step.
TEST_F(MonsterVisit, WhateverWasAcceptedIsAppliedAndPaid) {
    // The standard fixes the numbers of this generator for a given seed, so the visits are the
    // same on each platform.
    std::mt19937 random(1);
    const int chain[] = {2003, 3003, 4003, 5002};
    for (int visit = 0; visit < 300; ++visit) {
        std::vector<ZO_MonsterData> owned;
        // A monster is left out one time in four, and the others get 8 to 23 copies, so some
        // cannot merge at first and others can do so twice.
        for (const int id : chain)
            if (random() % 4 != 0) owned.push_back({.id = id, .parts = int(8 + random() % 16)});
        // Money is short on purpose: later actions run into an empty purse or live on what the
        // visit has earned.
        Open(owned, 200);
        for (int step = 0; step < 25; ++step) {
            With(chain[random() % 4]);
            switch (random() % 8) {
                case 0: manager.DoEnchant(2); break;
                case 1: manager.DoPenetration(2); break;
                case 2: manager.DoSkillEnchant(1); break;
                case 3: manager.DoCCEnchant(1); break;
                case 4: manager.DoPoten(); break;
                case 5: manager.DoDecomposition(1); break;
                // Stands for 6 and 7, so merging comes up twice as often as any other action.
                default: manager.DoImprove(10);
            }
        }
        // Copied before the commit, so the check below does not depend on what UpgradeMonster
        // leaves in jobInfo.
        const MonsterJobs staged = manager.jobInfo;
        ZO_PlayerData::UpgradeMonster(manager.jobInfo);
        // The lists are compared unsorted, so new monsters must also be put in the same places.
        ASSERT_EQ(ToJson(ZO_PlayerData::monsterInventory.monsters), ToJson(manager.monsters())) << visit;
        // Costs are staged as negative amounts and lose their fraction: a staged -12.7 leaves 188
        // of 200. The sum only holds because Open gave each currency 200.
        for (const auto& [item, amount] : staged.money) ASSERT_EQ(Purse::Owned(item), 200 + std::trunc(amount));
    }
}

TEST_F(MonsterVisit, AMedalWantsAllFourGoalsAndBringsThoseBelow) {
    const auto medal = [](int id) { return *data_MedalInfo::Find(data_MedalInfo::MedalType(id)); };
    // A goal of 30 percent becomes 0.301, clear of rounding on either side.
    const auto justOver = [](int percent) { return float(percent) / 100 + 0.001f; };
    const ZO_Buff_Monster enough{.monsterGold = justOver(medal(3).conditionS),
                                 .monsterAttack = justOver(medal(3).conditionB),
                                 .monsterHealth = justOver(medal(3).conditionC),
                                 .monsterDefense = justOver(medal(3).conditionA)};
    for (float ZO_Buff_Monster::*goal : {&ZO_Buff_Monster::monsterGold, &ZO_Buff_Monster::monsterAttack,
                                         &ZO_Buff_Monster::monsterHealth, &ZO_Buff_Monster::monsterDefense}) {
        // Starts again from buffs that meet all four goals, so that just one goal is missed in
        // each round. Taking off 0.02 turns 0.301 into 0.281, which is below the goal.
        ZO_BuffManager::buffMonster = enough;
        ZO_BuffManager::buffMonster.*goal -= 0.02f;
        EXPECT_FALSE(Medals::Claim(medal(3)));
    }
    ZO_BuffManager::buffMonster = enough;
    ZO_BuffManager::buffMonster.monsterAttack = float(medal(3).conditionB) / 100 - 1e-6f;  // shown as the whole of it
    // Medal 3 can be claimed without claiming 1 and 2 first; from then on those below count as
    // passed.
    EXPECT_TRUE(Medals::Claim(medal(3)));
    EXPECT_FALSE(Medals::Claim(medal(2))) << "it would be a step back";
    EXPECT_EQ(Medals::FindNext()->id, medal(4).id);
    // With medal 14 held, FindNext answers 14 itself and not a null pointer.
    ZO_PlayerData::gamePlayData.medal = 14;
    EXPECT_EQ(Medals::FindNext()->id, medal(14).id);
}
