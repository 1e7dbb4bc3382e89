#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/GlobalStrings.h"

namespace {

void AddMonsters(const std::vector<int>& ids) {
    for (const int id : ids) ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(id));
    ZO_MissionController::AddMission(data_MissionInfo::Type::MonsterHave, int(ids.size()));
}

// What has come out of eggs is kept; where the eggs were taken from, and told.
void KeepHatched(const std::vector<int>& ids, const data_ItemType& egg, ZO_ReservePacket changed, bool isTold,
                 ZO_Events::GachaType kind, ZO_GamePlay::OnDone callback) {
    const bool isInWallet = egg.category == data_ItemType::Category::Wallet;
    if (isInWallet) {
        ZO_CloudScript::UpdateWT([=, type = egg.type](bool success) {
            if (success && isTold) ZO_Events::ConsumeEgg(ids, type, kind);
        });
    } else {
        changed.gamePlayData = true;
        ZO_Events::GamePlayDataChange("ConsumeEgg");
    }
    ZO_PlayerData::Commit(changed, ZO_PlayerData::WalletChange::Stays, std::move(callback));
}

}  // namespace

double ZO_GamePlay::CalculateDungeonReward(const data_DungeonInfo& info, int dungeonLevelId, int clearCount) {
    const double base = data_DungeonInfo::CalculateReward(info.type, dungeonLevelId, clearCount);
    const ZO_Spec_Money& money = ZO_BuffManager::specMoney;
    const auto raised = [=](float factor, float bonus) { return factor * ((1 + bonus) * base); };
    switch (info.rewardType) {
        case ItemType::Gold: return raised(money.total_mul_Gold, money.gold_Dungeon);
        case ItemType::HunterCoin: return raised(money.total_mul_HunterCoin, money.hunterCoin_Dungeon);
        case ItemType::MonsterStone: return raised(money.total_mul_MonsterStone, money.monsterStone_Dungeon);
        case ItemType::EnchantStone: return raised(money.total_mul_EnchantStone, money.enchantStone_Dungeon);
        default: return base;
    }
}

void ZO_GamePlay::RequestDungeonReward(const std::string& vcType, double reward, const std::vector<int>& randMonsters) {
    if (!ZO_PlayerData::CanEarn()) return;
    if (vcType == "MS" || vcType == "ES" || vcType == "GD" || vcType == "HC") ZO_PlayerData::AddMoney(vcType, reward);
    AddMonsters(randMonsters);
    ZO_PlayerData::Commit({.gamePlayData = true, .monsterInventory = true}, ZO_PlayerData::WalletChange::Stays);
    ZO_Events::GamePlayDataChange("Dungeon");
}

void ZO_GamePlay::RequestTribeTowerReward(const data_TribeTowerRewardInfo::RewardData& reward) {
    if (!ZO_PlayerData::CanEarn()) return;
    Purse::Pay(
        {{ItemType::Diamond, reward.da}, {ItemType::PetDragonCandy, reward.pc}, {ItemType::PotenStone, reward.psw}});
    ZO_PlayerData::Commit({.gamePlayData = true, .battleData = true});
    ZO_Events::BattleDataChangeForTribeTower();
}

void ZO_GamePlay::RequestAdeventureReward(const data_AdventureRewardInfo::RewardData& reward, int stage, int clearCount,
                                          bool isClear) {
    if (!ZO_PlayerData::CanEarn()) return;
    Purse::Pay({{ItemType::Diamond, reward.da},
                {ItemType::RunePieceBlue, reward.runePieceBlue},
                {ItemType::RunePieceRed, reward.runePieceRed},
                {ItemType::RunePieceGreen, reward.runePieceGreen},
                {ItemType::RunePieceYellow, reward.runePieceYellow},
                {ItemType::RunePiecePurple, reward.runePiecePurple}});
    const OnDone tell = [=](bool success) {
        if (success) ZO_Events::ChangeAdventure(reward, stage, clearCount);
    };
    if (reward.da > 0) ZO_CloudScript::UpdateWT(isClear ? nullptr : tell);
    ZO_PlayerData::Commit({.gamePlayData = true, .battleData = true}, ZO_PlayerData::WalletChange::Stays,
                          isClear ? tell : nullptr);
}

void ZO_GamePlay::RequestConsumeMonsterEggReward(const std::vector<int>& randMonsters, const data_ItemType& egg,
                                                 OnDone callback) {
    AddMonsters(randMonsters);
    KeepHatched(randMonsters, egg, {.monsterInventory = true}, egg.type != ItemType::MonsterEggMystery,
                ZO_Events::GachaType::Monster, std::move(callback));
}

void ZO_GamePlay::RequestConsumeWeaponEggReward(const std::vector<int>& randList, const data_ItemType& egg,
                                                OnDone callback) {
    for (const int id : randList) ZO_PlayerData::weaponInventory.AddWeapon(ZO_WeaponData::NewWeaponData(id));
    ZO_MissionController::AddMission(data_MissionInfo::Type::WeaponHave, int(randList.size()));
    KeepHatched(randList, egg, {.weaponInventory = true}, true, ZO_Events::GachaType::Weapon, std::move(callback));
}

void ZO_GamePlay::RequestPvpReward(bool isWin, OnDone callback) {
    const ZO_GameContents& contents = ZO_GameData::GameContents;
    ZO_PlayerData::UpdateUserStatistics(true, GlobalStrings::KEY_STATISTICS_PVP,
                                        isWin ? contents.pvpWin : contents.pvpDefeat, [=] { callback(isWin); });
}
