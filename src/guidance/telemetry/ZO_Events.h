#pragma once
#include <string>

#include "records/tables/Items.h"
#include "records/tables/SideModes.h"

struct CostumeRankUpInfo;
struct data_EventRewardInfo;
struct data_ShopProductInfo;
struct GachaSpending;
struct LaboratoryJobs;
struct PetJobs;
struct ZO_AchieveProductItem;
struct ZO_Result_Wallet;
enum class TutorialType : int32_t;

// Telemetry: tells the backend what happened to the player's state. Nobody waits for it.
class ZO_Events {
public:
    INNER_ENUM(GachaType, Monster, Weapon, Artifact)
    struct GachaResult {
        int id = 0;
        int earn = 0;   // how many of it the draw gave
        int total = 0;  // spare copies now; of an artifact, its level
        FIELDS(id, earn, total)
    };
    // Each id once, in the order of the draw, without those that the player doesn't own.
    static std::vector<GachaResult> MakeGachaResults(const std::vector<int>& ids, GachaType type);

    static bool CheckTime(const std::string& key);  // true at most once a minute for each key

    static void PlayerLogin(const std::string& state);
    static void ApplicationQuit(const std::string& reason);

    static void FirstEnterPlayerData(const std::string& section);  // as the day begins

    static void UseGachaShop(const GachaSpending& spend);
    static void Purchase();  // what ZO_PurchaseManager has recorded, if anything
    static void PurchaseOnce_Coupon(const std::string& couponCode, const ZO_Result_Wallet& wallet);
    static void WalletChange(const std::string& contents);
    static void WalletChangeForShop(const std::string& contents, const std::string& productId, int amount);
    static void EventPurchase(const std::string& name);
    static void EventRewardChange(const data_EventRewardInfo* row);
    static void EventRewardChange(const std::vector<const data_EventRewardInfo*>& rows);
    static void EventRewardAchieveEvent(const std::vector<ZO_AchieveProductItem>& items);
    static void PurchaseOnce_ChatEvent(const data_ShopProductInfo& product, const ZO_Result_Wallet& reply);

    static void GamePlayDataChange(const std::string& contents);
    static void HunterDataChange();
    static void MonsterInventoryChange();
    static void WeaponInventoryChanage();
    static void ChangeArtifact(const std::vector<int>& results, double price);
    static void CostumeChange(int totalSpendGem, int totalLevelUpCount,
                              const std::vector<CostumeRankUpInfo>& rankUpInfoList);
    static void PetDragonChange(const PetJobs& jobs);
    static void LaboratoryChange(const LaboratoryJobs& jobs);
    static void BattleDataChangeForWorldBoss();
    static void BattleDataChangeForTribeTower();
    static void ChangeAdventure(const data_AdventureRewardInfo::RewardData& reward, int stage, int clearCount);
    static void ChangeSearch(const std::vector<int>& added, const std::vector<int>& cleared,
                             const std::map<std::string, int>& money);
    static void ConsumeEgg(const std::vector<int>& results, ItemType egg, GachaType type);

    static void TutorialChange(TutorialType claimed);
    static void GuideMissionChange(int claimed);
};
