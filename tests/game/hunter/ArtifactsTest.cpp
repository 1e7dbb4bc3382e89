/*
 * Buys artifacts through the upgrade manager against a local backend and compares coins, finds and
 * stored levels. A test first brings coins, usually uploading them, then digs and waits for the
 * answer. The manager is shared by the whole game, and the ids of the latest answer are kept in
 * the fixture.
 */
#include "backend/ZO_CloudScript.h"
#include "hunter/artifacts/Zo_ArtifactUpgradeManager.h"
#include "records/tables/GameData.h"
#include "tests/game/backend/PlayerFixture.h"

namespace {

struct ArtifactDigs : PlayerTest {
    const double price = data_PriceInfo::Find(data_PriceInfo::Type::Artifact)->basePrice;

    void Bring(double coins) {
        SignIn();
        ZO_PlayerData::AddWalletMoney("GC", coins);
        // Uploads the coins, so that the backend knows of them before the first dig.
        Await([](auto done) { ZO_CloudScript::UpdateWT(done); });
    }
    bool Dig(int count) {
        return Await([&](auto done) {
            manager.DoPurchaseArtifact(count, [=, this](bool success, const std::vector<int>& ids) {
                found = ids;
                done(success);
            });
        });
    }

    Zo_ArtifactUpgradeManager& manager = ZO_GamePlay::artifactUpgradeManager;
    std::vector<int> found;
};

}  // namespace

TEST_F(ArtifactDigs, ABatchIsPaidOnceAndEveryFindIsALevel) {
    Bring(100 * price);
    ASSERT_TRUE(Dig(100));
    EXPECT_EQ(found.size(), 100u);
    const auto stored = Stored<ZO_ArtifactInventory>("ArtifactInventory");
    // Going through the whole table also proves that artifacts which were not found stay at level
    // 0.
    for (const data_ArtifactInfo& row : Tables().artifactInfoList)
        EXPECT_EQ(stored.GetArtifactLevel(row.id), std::ranges::count(found, row.id));
    EXPECT_EQ(Staging::Balance(ItemType::GemCoin), 0);
    EXPECT_FALSE(Dig(1));
}

TEST_F(ArtifactDigs, TheGroundRunsOutWithoutTakingACoinTooMany) {
    Bring(3000 * price);
    manager.Init();
    while (manager.LevelsLeft() > 100) ASSERT_TRUE(Dig(99));
    const int left = manager.LevelsLeft();
    // One more than is left is refused whole, not shortened to what remains.
    EXPECT_FALSE(Dig(left + 1));
    EXPECT_EQ(manager.LevelsLeft(), left);
    EXPECT_TRUE(Dig(left));
    EXPECT_FALSE(manager.CanPurchaseArtifact());
    EXPECT_EQ(Staging::Balance(ItemType::GemCoin), 200 * price);
}

TEST_F(ArtifactDigs, ARefusedBatchLeavesNothingStaged) {
    Bring(5 * price);
    // A row for this title in the maintenance table makes the backend refuse the purchase.
    Operator().db.Run("INSERT INTO maintenance VALUES (?)", Services::Get().backend->titleId);
    EXPECT_FALSE(Dig(5));
    EXPECT_EQ(Staging::Balance(ItemType::GemCoin), 5 * price);
    EXPECT_TRUE(manager.artifactInventory.artifacts.empty());
    EXPECT_TRUE(std::ranges::count(toasts, "Notice/str_ArtifactFail"));
}

TEST_F(ArtifactDigs, CoinsThatWereJustEarnedPayForADig) {
    SignIn();
    // No upload follows here, unlike in Bring, so the dig itself has to cope with coins the
    // backend has not yet seen.
    ZO_PlayerData::AddWalletMoney("GC", price);
    EXPECT_TRUE(Dig(1));
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("GC"), 0);
}
