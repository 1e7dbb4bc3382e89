#include "guidance/telemetry/ZO_Events.h"

#include "backend/Jobs.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "gamedata/ServerClock.h"
#include "guidance/telemetry/CostumeRankUpInfo.h"
#include "guidance/telemetry/GachaSpending.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "records/Calendar.h"
#include "records/tables/Guidance.h"
#include "records/tables/LiveEvents.h"
#include "records/tables/Shop.h"
#include "records/title/ZO_EventProduct.h"
#include "services/Services.h"
#include "settings/SystemOption.h"

namespace {

using Type = BackendBridge::CustomEventTypes;

template <class... NamesAndValues>
void Send(Type type, const NamesAndValues&... body) {
    BackendBridge::SendCustomEvent(type, JsonObject(body...));
}

// What has no type of its own goes by its name.
template <class... NamesAndValues>
void SendNamed(const char* name, const NamesAndValues&... body) {
    Services::Get().backend->WriteTelemetryEvent("custom", name, SystemTime(), JsonObject(body...));
}

}  // namespace

void ZO_Events::PlayerLogin(const std::string& state) { SendNamed("PlayerLogin", "login_state", state); }

void ZO_Events::ApplicationQuit(const std::string& reason) { Send(Type::ApplicationQuit, "ApplicationQuit", reason); }

void ZO_Events::GamePlayDataChange(const std::string& contents) {
    const ZO_MainStoryPlayData& data = ZO_PlayerData::gamePlayData;
    Send(Type::Change_GamePlayData, "contents", contents, "gameplay", data, "gameplay vc", data.virtualCurrency);
}

void ZO_Events::HunterDataChange() { Send(Type::Change_Hunter, "hunterdata", ZO_PlayerData::hunterData); }
void ZO_Events::MonsterInventoryChange() { Send(Type::Change_Monster, "monster", ZO_PlayerData::monsterInventory); }
void ZO_Events::WeaponInventoryChanage() { Send(Type::Change_Weapon, "weapon", ZO_PlayerData::weaponInventory); }

void ZO_Events::PetDragonChange(const PetJobs& jobs) {
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    Send(Type::Change_Pet, "pet", ZO_PlayerData::petDragonSkillInventory, "petSlot",
         ZO_PlayerData::hunterData.petDeckContainer.GetPetDragonDeck(ZO_Deck::Type::MainStory1, stage), "wallet",
         ZO_PlayerData::GetWallet({"PC"}), "spendPetCandy", -AmountOf(jobs.money, ItemType::PetDragonCandy));
}

void ZO_Events::LaboratoryChange(const LaboratoryJobs& jobs) {
    const ZO_LaboratoryData& data = ZO_PlayerData::laboratoryData;
    Send(Type::Change_Laboratory, "ver", data.ver, "curLevel", ZO_PlayerData::gamePlayData.GetTeamLevel(), "spendLevel",
         jobs.spendLevelPoint, "wallet", ZO_PlayerData::GetWallet({"DA"}), "spendDia",
         int(-AmountOf(jobs.money, ItemType::Diamond)), "monsterLab", data.monsterLabDataList);
}

void ZO_Events::BattleDataChangeForWorldBoss() {
    Send(Type::Change_WorldBoss, "ver", ZO_PlayerData::battleData.ver, "worldBossData",
         ZO_PlayerData::battleData.worldBossData);
}

void ZO_Events::BattleDataChangeForTribeTower() {
    Send(Type::Change_TribeTower, "ver", ZO_PlayerData::battleData.ver, "tribeTower",
         ZO_PlayerData::battleData.tribeTowerData);
}

void ZO_Events::FirstEnterPlayerData(const std::string& section) {
    const auto send = [&](Type type, const auto& record) { Send(type, section, record); };
    using Data = ZO_PlayerData;
    if (section == "WT")
        send(Type::First_Wallet, Data::GetWalletForReadOnly());
    else if (section == "GamePlayData")
        Send(Type::First_GamePlayData, section, Data::gamePlayData, section + " vc",
             Data::gamePlayData.virtualCurrency);
    else if (section == "HunterData")
        send(Type::First_Hunter, Data::hunterData);
    else if (section == "MonsterInventory")
        send(Type::First_Monster, Data::monsterInventory);
    else if (section == "WeaponInventory")
        send(Type::First_Weapon, Data::weaponInventory);
    else if (section == "ArtifactInventory")
        send(Type::First_Artifact, Data::artifactInventory);
    else if (section == "MissionData")
        send(Type::First_Mission, Data::missionData);
    else if (section == "BP")
        send(Type::First_BattlePass, Data::battlePassData);
    else if (section == "Attendation")
        send(Type::First_Attendation, Data::attendationData);
    else if (section == "BattleData")
        send(Type::First_BattleData, Data::battleData);
    else if (section == "Pet")
        send(Type::First_PetData, Data::petDragonSkillInventory);
    else if (section == "Lab")
        send(Type::First_Laboratory, Data::laboratoryData);
}

void ZO_Events::ChangeAdventure(const data_AdventureRewardInfo::RewardData& reward, int stage, int clearCount) {
    const std::map<std::string, float> paid{
        {"runePieceRed", reward.runePieceRed},       {"runePieceBlue", reward.runePieceBlue},
        {"runePieceGreen", reward.runePieceGreen},   {"runePieceYellow", reward.runePieceYellow},
        {"runePiecePurple", reward.runePiecePurple}, {"da", reward.da}};
    Send(Type::Change_Adventure, "startAdventureId", stage, "clearCount", clearCount, "money",
         ZO_PlayerData::gamePlayData.virtualCurrency, "wallet", ZO_PlayerData::GetWalletForReadOnly().vC, "reward",
         paid);
}

void ZO_Events::ChangeSearch(const std::vector<int>& added, const std::vector<int>& cleared,
                             const std::map<std::string, int>& money) {
    Send(Type::Change_Search, "adventureData", ZO_PlayerData::gamePlayData.adventureData, "addedLand", added,
         "clearedLand", cleared, "reward", money, "money", ZO_PlayerData::gamePlayData.virtualCurrency);
}

void ZO_Events::ConsumeEgg(const std::vector<int>& results, ItemType egg, GachaType type) {
    Send(Type::Consume_Egg, "eggName", std::string(NameOf(egg)), "curAmount",
         ZO_PlayerData::GetWallet({data_ItemType::FindVcKey(egg)}), "spend", int(results.size()), "gachaResult",
         MakeGachaResults(results, type));
}

std::vector<ZO_Events::GachaResult> ZO_Events::MakeGachaResults(const std::vector<int>& ids, GachaType type) {
    const auto totalOf = [type](int id) -> std::optional<int> {
        if (type == GachaType::Monster) {
            if (const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id)) return monster->parts;
        } else if (type == GachaType::Weapon) {
            if (const ZO_WeaponData* weapon = ZO_PlayerData::weaponInventory.Find(id)) return weapon->parts;
        } else if (const int level = ZO_PlayerData::artifactInventory.GetArtifactLevel(id); level > 0) {
            return level;
        }
        return {};
    };
    std::vector<GachaResult> results;
    for (const int id : ids) {
        if (GachaResult* known = FindFirst(results, &GachaResult::id, id))
            ++known->earn;
        else if (const std::optional<int> total = totalOf(id))
            results.push_back({id, 1, *total});
    }
    return results;
}

bool ZO_Events::CheckTime(const std::string& key) {
    constexpr Ticks SAVE_TIME_DELAY = kTicksPerMinute;
    if (ServerClock::Since(SystemOption::GetSaveTime(key)) <= SAVE_TIME_DELAY) return false;
    SystemOption::SaveTime(key, ServerClock::Now());
    return true;
}

// ---- money

void ZO_Events::UseGachaShop(const GachaSpending& spend) {
    const ZO_Wallet& wallet = ZO_PlayerData::GetWalletForReadOnly();
    Send(Type::Use_Gacha, "spend", spend, "wallet", wallet.vC, "gachLevel", wallet.gachaLevelData);
}

void ZO_Events::PurchaseOnce_Coupon(const std::string& couponCode, const ZO_Result_Wallet& wallet) {
    Send(Type::Use_Purchase_CouponEvent, "purchaseList", ZO_PurchaseManager::GetJobItem(couponCode, "Coupon", wallet));
}

void ZO_Events::Purchase() {
    ZO_PurchaseManager::JobInfo& job = ZO_GamePlay::purchaseManager.jobInfo;
    if (job.productIdList.empty()) return;
    job.CalcWallet();
    Send(Type::Use_Purchase, "productIds", job.productIdList, "addedVc", job.addVc, "addedLimited", job.addLimitedGoods,
         "addedSp", job.addSp, "addedTimeSp", job.addTimeSp, "addedEventData", job.addEventData, "addedItemData",
         job.addItemData, "addSpecialItme", job.addSpecialItem);
}

static void ReportRichPlayer() {
    const int tenThousands = int(std::nearbyint(Purse::Owned(ItemType::Diamond) / 10'000));
    if (tenThousands > 10) ZO_PlayerData::UpdateUserStatistics(false, "rich_da", tenThousands);
}

void ZO_Events::WalletChangeForShop(const std::string& contents, const std::string& productId, int amount) {
    ReportRichPlayer();
    Send(Type::Change_Wallet, "contents", contents, "productId", productId, "amount", amount, "wallet",
         ZO_PlayerData::GetWalletForReadOnly());
}

void ZO_Events::EventPurchase(const std::string& name) { SendNamed("EventPurchase", "EventName", name); }

void ZO_Events::EventRewardChange(const data_EventRewardInfo* row) {
    if (!row) return Send(Type::Change_EventReward, "eventResult", std::string("Fail"));
    Send(Type::Change_EventReward, "eventLogName", std::string(NameOf(row->eventType)), "productId", row->productId,
         "eventRewardType", std::string(NameOf(row->rewardType)), "eventRewardAmount", row->amount);
}

void ZO_Events::WalletChange(const std::string& contents) {
    ReportRichPlayer();
    Send(Type::Change_Wallet, "contents", contents, "wallet", ZO_PlayerData::GetWalletForReadOnly());
}

void ZO_Events::EventRewardChange(const std::vector<const data_EventRewardInfo*>& rows) {
    std::optional<std::string> name;
    std::vector<std::string> products;
    std::map<std::string, int> sums;
    for (const data_EventRewardInfo* row : rows) {
        if (!name) name = NameOf(row->eventType);
        if (row->productId != "No") products.push_back(row->productId);
        sums[std::string(NameOf(row->rewardType))] += row->amount;
    }
    Send(Type::Change_EventReward, "eventLogName", name, "productId", products, "eventReward", sums, "wallet",
         ZO_PlayerData::GetWalletForReadOnly());
}

// ---- live events

void ZO_Events::PurchaseOnce_ChatEvent(const data_ShopProductInfo& product, const ZO_Result_Wallet& reply) {
    const std::string label = "ChatEvent " + std::string(NameOf(product.limitedType));
    Send(Type::Use_Purchase_ChatEvent, "purchaseList",
         ZO_PurchaseManager::GetJobItem(product.productIcon, label, reply));
}

void ZO_Events::EventRewardAchieveEvent(const std::vector<ZO_AchieveProductItem>& items) {
    std::vector<std::string> products;
    std::map<std::string, int> sums;
    for (const ZO_AchieveProductItem& item : items) {
        products.push_back(item.productId);
        sums[item.rewardType] += item.amount;
    }
    Send(Type::Change_AchieveEvent, "productId", products, "eventReward", sums, "wallet",
         ZO_PlayerData::GetWalletForReadOnly());
}

// ---- gear

void ZO_Events::ChangeArtifact(const std::vector<int>& results, double price) {
    const std::vector<GachaResult> found = MakeGachaResults(results, GachaType::Artifact);
    const std::string spend = Format("{0} ({1})", price, results.size());
    Send(Type::Change_Artifact, "curAmount", ZO_PlayerData::GetWallet({"GC"}), "spend", spend, "gachaResult", found);
}

void ZO_Events::CostumeChange(int totalSpendGem, int totalLevelUpCount,
                              const std::vector<CostumeRankUpInfo>& rankUpInfoList) {
    SendNamed("change_costume", "totalSpendGem", totalSpendGem, "totalLevelUpCount", totalLevelUpCount, "costume",
              ZO_PlayerData::hunterData.costumeAbility, "vc", ZO_PlayerData::GetWalletForReadOnly().vC, "rankUpInfo",
              rankUpInfoList);
}

// ---- tutorial and guide

void ZO_Events::TutorialChange(TutorialType claimed) {
    Send(Type::Change_Tutorial, "tutorial", std::to_string(int(claimed)), "money",
         ZO_PlayerData::gamePlayData.virtualCurrency, "wallet", ZO_PlayerData::GetWalletForReadOnly().vC);
}

void ZO_Events::GuideMissionChange(int claimed) {
    Send(Type::Change_GuideMission, "guideMission", claimed, "money", ZO_PlayerData::gamePlayData.virtualCurrency,
         "wallet", ZO_PlayerData::GetWalletForReadOnly().vC);
}
