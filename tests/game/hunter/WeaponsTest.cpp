/*
 * Plays visits to the weapon screen against the shared upgrade manager. A visit copies the
 * player's weapons into the manager, each action is accepted or refused there and only staged, and
 * UpgradeWeapon then applies the staged jobs to the player's data. The tests check the limits at
 * which actions are refused, that the commit yields what the screen showed, and that a merge
 * outlives a failed upload. The last two go through the weapon tables themselves, looking for
 * passives that would be pointless or read as zero.
 */
#include "engine/text/Localisation.h"
#include "hunter/weapons/WeaponPassive.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "records/tables/GameData.h"
#include "tests/game/backend/PlayerFixture.h"

namespace {

// Ids of one family in rising rating. The step between B and S, 23001, is written out where it is
// needed.
constexpr int kWeaponC = 21001, kWeaponB = 22001, kWeaponS = 24001, kWeaponSS = 25001, kWeaponU = 26001;

struct WeaponVisit : PlayerTest {
    WeaponVisit() { SignIn(); }

    // Init comes last because the manager takes its picture of the inventory there. Each of the
    // three currencies gets the same amount; the GC balance is left alone, so tests that need it
    // add it themselves.
    void Open(std::vector<ZO_WeaponData> weapons, double money) {
        ZO_PlayerData::weaponInventory.weapons = std::move(weapons);
        for (const char* code : {"ES", "WES", "PSG"}) ZO_PlayerData::gamePlayData.virtualCurrency[code] = money;
        manager.Init();
    }
    // Selects the weapon the next action is meant for, whether owned or not. The id must be in the
    // weapon table, as the result of Find is used unchecked.
    Zo_WeaponUpgradeManager& With(int weaponId) {
        manager.UpdateData(*data_WeaponInfo::Find(weaponId));
        return manager;
    }
    // Makes two inventories comparable when only their order differs. It sorts its own copy, so
    // the caller's list stays as it is.
    static std::string Sorted(std::vector<ZO_WeaponData> weapons) {
        std::ranges::sort(weapons, {}, &ZO_WeaponData::id);
        return ToJson(weapons);
    }

    Zo_WeaponUpgradeManager& manager = ZO_GamePlay::weaponUpgradeManager;
};

}  // namespace

TEST_F(WeaponVisit, WhatIsRefusedChangesNothing) {
    ZO_PlayerData::AddWalletMoney("GC", 1e5);
    // Just meets all the demands for forging: level 3000, ten copies and potential 10. The cases
    // below take one away at a time.
    const ZO_WeaponData raised{.level = 3000, .id = kWeaponSS, .parts = 10, .poten = 10};
    const auto enchant = [](Zo_WeaponUpgradeManager& m) { return m.DoEnchant(5); };
    const auto improve = [](Zo_WeaponUpgradeManager& m) { return m.DoImprove(10); };
    const auto poten = [](Zo_WeaponUpgradeManager& m) { return m.DoPoten(); };
    const auto product = [](Zo_WeaponUpgradeManager& m) { return m.DoProduct(); };
    // The price of going from level 1 to 6. Enchanting wants more than its price, so exactly this
    // sum is refused and one stone more is accepted, whereas 60 stones suffice for a potential
    // step and 20000 essence for forging.
    const double fiveLevels = manager.GetEnchantPrice(data_WeaponInfo::Rating::C, 1, 5);
    const struct {
        const char* what;
        ZO_WeaponData owned;
        // Goes into all three currencies of Open. Sums such as 1e300 rule out poverty as the
        // reason for a refusal, so the level limit alone decides: 6996 and five more would be
        // 7001, while 6995 ends at 7000.
        double money;
        // May differ from the owned weapon: forging selects the U weapon that is to be made and
        // uses up the SS one.
        int selected;
        bool (*act)(Zo_WeaponUpgradeManager&);
        bool accepted = false;
    } cases[] = {
        {"the very last enchant stone", {.id = kWeaponC}, fiveLevels, kWeaponC, enchant},
        {"one stone more", {.id = kWeaponC}, fiveLevels + 1, kWeaponC, enchant, true},
        {"beyond the highest level", {.level = 6996, .id = kWeaponC}, 1e300, kWeaponC, enchant},
        {"up to it", {.level = 6995, .id = kWeaponC}, 1e300, kWeaponC, enchant, true},
        {"not owned", {.id = kWeaponC}, 1e9, kWeaponB, enchant},
        {"nine copies", {.id = kWeaponC, .parts = 9}, 0, kWeaponC, improve},
        {"nothing better to become", raised, 0, kWeaponSS, improve},
        {"potential for the last copy", {.id = kWeaponS, .parts = 2}, 1e9, kWeaponS, poten},
        {"potential that leaves one", {.id = kWeaponS, .parts = 3}, 60, kWeaponS, poten, true},
        {"potential without stones", {.id = kWeaponS, .parts = 3}, 59, kWeaponS, poten},
        {"potential after the last step", {.id = kWeaponS, .parts = 99, .poten = 20}, 1e9, kWeaponS, poten},
        {"potential below S", {.id = kWeaponC, .parts = 99}, 1e9, kWeaponC, poten},
        {"forging a level early", {.level = 2999, .id = kWeaponSS, .parts = 10, .poten = 10}, 1e9, kWeaponU, product},
        {"forging a step early", {.level = 3000, .id = kWeaponSS, .parts = 10, .poten = 9}, 1e9, kWeaponU, product},
        {"forging without essence", raised, 19999, kWeaponU, product},
        {"forging", raised, 20000, kWeaponU, product, true},
    };
    for (const auto& c : cases) {
        Open({c.owned}, c.money);
        EXPECT_EQ(c.act(With(c.selected)), c.accepted) << c.what;
        // Works both ways: a refusal must leave the staged weapons untouched, and an accepted
        // action must change them.
        EXPECT_EQ(ToJson(manager.weapons()) != ToJson(std::vector{c.owned}), c.accepted) << c.what;
        if (!c.accepted) EXPECT_EQ(Staging::Balance(ItemType::EnchantStone), c.money) << c.what;
    }
}

TEST_F(WeaponVisit, EssenceOfThisVisitPaysForAUWeaponsLevel) {
    Open({{.id = kWeaponU}, {.id = kWeaponS, .parts = 7}}, 1000);
    // Empties the essence after the visit has begun, so the first enchant fails for want of it.
    ZO_PlayerData::SpendMoney("WES", 1000);
    EXPECT_FALSE(With(kWeaponU).DoEnchant(1));
    EXPECT_TRUE(With(kWeaponS).DoDecomposition(7));
    // Seven copies give 40 each, 280 in all. Nothing has been committed yet, so this balance
    // includes what is merely staged, and the enchant below can draw on it.
    EXPECT_EQ(Staging::Balance(ItemType::WeaponEssence), 7 * 40);
    EXPECT_TRUE(With(kWeaponU).DoEnchant(1));
}

TEST_F(WeaponVisit, WhateverWasAcceptedInWhicheverOrderIsCommitted) {
    // Open does not refill this balance, so each visit starts with what the earlier ones left of
    // it.
    ZO_PlayerData::AddWalletMoney("GC", 1e7);
    constexpr int kFamily[] = {23001, kWeaponS, kWeaponSS, kWeaponU};
    // A fixed seed repeats the same visits in each run, so the visit number in a failure message
    // is enough to find it again.
    Random dice(7);
    for (int visit = 0; visit < 300; ++visit) {
        std::vector<ZO_WeaponData> owned{{.id = 23001, .parts = dice.Int(0, 200)}};
        // The mix changes from visit to visit: each third one lacks the S weapon, each second one
        // the SS weapon, and visit 0 has neither. Actions on missing weapons are part of the test.
        if (visit % 3) owned.push_back({.id = kWeaponS, .parts = dice.Int(0, 40)});
        if (visit % 2) owned.push_back({.level = 3000, .id = kWeaponSS, .parts = dice.Int(5, 15), .poten = 10});
        Open(owned, 1e6);
        for (int action = 0; action < 60; ++action) {
            // Int leaves out its upper bound, so this picks index 0 to 3, and the default below
            // stands for the value 4 alone.
            const int id = kFamily[dice.Int(0, 4)];
            switch (dice.Int(0, 5)) {
                case 0: With(id).DoEnchant(1); break;
                // Rounds down to whole merges of ten: 37 copies ask for 30, and 7 copies ask for
                // 0.
                case 1: With(id).DoImprove(manager.GetParts(id) / 10 * 10); break;
                case 2: With(id).DoDecomposition(dice.Int(1, 3)); break;
                case 3: With(id).DoPoten(); break;
                default: With(id).DoProduct();
            }
        }
        // Must be read before the commit: these are the balances the player saw with the staged
        // jobs counted in, and the wallet has to match them afterwards.
        std::map<ItemType, double> shown;
        for (const ItemType item :
             {ItemType::EnchantStone, ItemType::WeaponEssence, ItemType::PotenStone, ItemType::GemCoin})
            shown[item] = Staging::Balance(item);
        ZO_PlayerData::UpgradeWeapon(manager.jobInfo);
        ASSERT_EQ(Sorted(ZO_PlayerData::weaponInventory.weapons), Sorted(manager.weapons())) << "visit " << visit;
        for (const auto& [item, amount] : shown) ASSERT_NEAR(Staging::Balance(item), amount, 1) << "visit " << visit;
    }
}

TEST_F(WeaponVisit, AMergeWhoseUploadFailedKeepsWhatItMade) {
    Open({{.id = kWeaponC, .parts = 10}}, 0);
    // Saves the ten unmerged copies first, so that falling back to this older state would show in
    // the last check.
    ZO_PlayerData::Commit({.gamePlayData = true, .weaponInventory = true});
    Pass(1);
    // It is not set back to true before the new start, so the merge has to survive without an
    // upload.
    Network().reachable = false;
    ASSERT_TRUE(With(kWeaponC).DoImprove(10));
    ZO_PlayerData::UpgradeWeapon(manager.jobInfo);
    Pass(1);
    Start();
    SignIn();
    // Ten copies of C have become one copy of B, and C itself stays in the inventory without spare
    // copies.
    EXPECT_EQ(Sorted(ZO_PlayerData::weaponInventory.weapons), Sorted({{.id = kWeaponC}, {.id = kWeaponB, .parts = 1}}));
}

TEST_F(WeaponVisit, EveryWeaponGivesSomethingElseInTheHandAndAStepIsNoWindfall) {
    for (const data_WeaponInfo& weapon : Tables().weaponInfoList) {
        EXPECT_NE(weapon.passiveUse, weapon.passiveHave) << weapon.id;
        const data_PassiveData& attack = *data_PassiveData::Find(weapon.passiveAttack);
        // 20 is the last potential step. Even with all of them, a weapon at level 1 must give less
        // than the same weapon at level 5000 without any.
        const int allSteps = ZO_WeaponData{.id = weapon.id, .poten = 20}.GetPotenLevel();
        EXPECT_LT(attack.WeaponBonus(1, allSteps, weapon.passiveCoef), attack.WeaponBonus(5000, 0, weapon.passiveCoef));
    }
}

TEST_F(WeaponVisit, NoLevelPromisesAGainOfZero) {
    ASSERT_TRUE(Localisation::Load());
    ASSERT_TRUE(Localisation::SetLanguage("English"));
    for (const data_WeaponInfo& weapon : Tables().weaponInfoList)
        for (const PassiveType type : {weapon.passiveAttack, weapon.passiveHave, weapon.passiveUse})
            for (const data_WeaponEnchantInfo& grade : Tables().weaponEnchantInfoList) {
                const data_PassiveData* passive = data_PassiveData::Find(type);
                // A weapon may name a passive type that has no row of its own.
                if (!passive) continue;
                const float gain = passive->attributeValue * weapon.passiveCoef * grade.passiveRate;
                const std::string text = WeaponPassive::BuildStringData(type, gain);
                // Fails when the gain is so small that it is rounded away in the text: "0.00%" has
                // no digit from 1 to 9, "0.01%" has one. Each weapon is tried with the rate of
                // each grade.
                EXPECT_NE(text.find_first_of("123456789"), text.npos) << weapon.nameAlias << " " << text;
            }
}
