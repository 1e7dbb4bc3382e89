#pragma once
#include <string>

#include "records/tables/Items.h"
#include "records/tables/SideModes.h"

struct CostumeRankUpInfo;
struct data_EventRewardInfo;
struct GachaSpending;
struct LaboratoryJobs;
struct PetJobs;
struct ZO_Result_Wallet;

// Telemetry: tells the backend what happened to the player's state. Nobody waits for it.
class ZO_Events {
public:
    static void PlayerLogin(const std::string& state);
    static void ApplicationQuit(const std::string& reason);

    static void FirstEnterPlayerData(const std::string& section);  // as the day begins

    static void UseGachaShop(const GachaSpending& spend);
    static void Purchase();  // what ZO_PurchaseManager has recorded, if anything
    static void PurchaseOnce_Coupon(const std::string& couponCode, const ZO_Result_Wallet& wallet);
    static void WalletChange(const std::string& contents);
    static void EventRewardChange(const std::vector<const data_EventRewardInfo*>& rows);

    static void GamePlayDataChange(const std::string& contents);
    static void HunterDataChange();
    static void MonsterInventoryChange();
    static void WeaponInventoryChanage();
    static void ChangeArtifact(const std::vector<int>& results);
    static void CostumeChange(int totalSpendGem, int totalLevelUpCount,
                              const std::vector<CostumeRankUpInfo>& rankUpInfoList);
    static void PetDragonChange(const PetJobs& jobs);
    static void LaboratoryChange(const LaboratoryJobs& jobs);
    static void BattleDataChangeForWorldBoss();
    static void BattleDataChangeForTribeTower();
    static void ChangeAdventure(const data_AdventureRewardInfo::RewardData& reward, int stage, int clearCount);
    static void ConsumeEgg(const std::vector<int>& results, ItemType egg, const char* kind);
};
