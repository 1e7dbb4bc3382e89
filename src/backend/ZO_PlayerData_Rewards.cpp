#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "records/GlobalStrings.h"
#include "records/saved/ZO_PvpPlayerData.h"
#include "records/tables/GameData.h"

namespace {

std::vector<ZO_MonsterDeckData> Snapshot(ZO_Deck::Type deck) {
    std::vector<ZO_MonsterDeckData> snapshot;
    for (const int id : ZO_PlayerData::hunterData.deckContainer.GetDecK(deck).botList)
        if (const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id))
            snapshot.push_back({id, monster->GetBattleLevel(), monster->poten});
    return snapshot;
}

}  // namespace

ZO_PlayerData::Amounts ZO_PlayerData::OfflineReward(float offlineMinits, float bouns) {
    if (!data_StepInfo::Find(gamePlayData.clearStageId / 100)) return {};
    float monsterStone = 0, enchantStone = 0, hunterCoin = 0, gold = 0;
    data_StepInfo::CalcReward(gamePlayData.clearStageId, monsterStone, enchantStone, hunterCoin, gold);

    const data_ConstData& rates = Tables().constData;
    const double waves = std::min(float(rates.MAX_OFFLINE_MINITS), offlineMinits) * rates.offlineWave;
    const auto earned = [=](double perWave) { return waves * perWave + waves * perWave * bouns; };
    return {{ItemType::Gold, earned(gold)},
            {ItemType::EnchantStone, earned(enchantStone)},
            {ItemType::MonsterStone, earned(monsterStone)},
            {ItemType::HunterCoin, earned(hunterCoin)}};
}

void ZO_PlayerData::StampSaveTime() {
    if (!_state.owesTimeAway) gamePlayData.gameSaveTime = ServerClock::Now();
}

void ZO_PlayerData::OfflineResult(float offlineMinits, float bouns) {
    const Amounts reward = OfflineReward(offlineMinits, bouns);
    localData.timeAway.minits += int64_t(offlineMinits);
    localData.timeAway.earned.resize(reward.size());
    for (size_t i = 0; i < reward.size(); ++i) {
        AddMoney(data_ItemType::FindVcKey(reward[i].first), reward[i].second);
        localData.timeAway.earned[i] += reward[i].second;
    }
    SettleTimeAway();
    StampSaveTime();
    KeepOnDevice();
    reservePacket.gamePlayData = true;
    UpdatePlayerData();
}

void ZO_PlayerData::UpdateDataWaveReward(const ZO_StageReward& reward) {
    AddMoney("GD", reward.gold);
    AddMoney("MS", reward.monsterStone);
    AddMoney("ES", reward.enchantStone);
    AddMoney("HC", reward.hunterCoin);
    AddMoney("PSG", reward.potenStone);
    AddMoney("RT", reward.rouletteTicket);
}

void ZO_PlayerData::UpdateDataBattlePass(const ZO_BattlePass& entry, const std::string& key) {
    if (ZO_BattlePass* stored = battlePassData.Find(key))
        *stored = entry;
    else
        battlePassData.dataList.push_back(entry);
}

bool ZO_PlayerData::WeaponUse(int weaponId) {
    if (!data_WeaponInfo::Find(weaponId) || hunterData.selectedWeaponID == weaponId) return false;
    hunterData.selectedWeaponID = weaponId;
    return true;
}

void ZO_PlayerData::UpdateHunterDataForStageDeck() { hunterData.deckData = Snapshot(ZO_Deck::Type::MainStory1); }
void ZO_PlayerData::UpdateHunterDataForWorldBossDeck() { hunterData.deckDataWb = Snapshot(ZO_Deck::Type::WorldBoss1); }

ZO_PvpPlayerData ZO_PlayerData::MakePvpPlayerData() {
    ZO_PvpPlayerData team{displayName, hunterData, {}};
    for (const auto& [id, level, poten] : Snapshot(ZO_Deck::Type::PVP1)) team.deckList.push_back({id, level, poten});
    return team;
}

void ZO_PlayerData::UpdateDataPvpPlyerInfo(OnDone callback) {
    UpdateUserData({{GlobalStrings::PVP_PLAYER_DATA, ToJson(MakePvpPlayerData())}}, false, std::move(callback));
}
