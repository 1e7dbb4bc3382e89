#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

namespace {

// Bought products that give a buff for as long as they are owned.
constexpr std::pair<const char*, int> kSubscriptions[] = {{GlobalStrings::BUFF_BN_KEY_1, 5},
                                                          {GlobalStrings::BUFF_BN_KEY_2, 5},
                                                          {GlobalStrings::BUFF_BS_KEY, 6},
                                                          {GlobalStrings::BUFF_BM_KEY, 7},
                                                          {GlobalStrings::BUFF_BL_KEY, 8}};
constexpr std::pair<const char*, int> kTimedProducts[] = {{GlobalStrings::BUFF_PS1_KEY, 11},
                                                          {GlobalStrings::BUFF_PS2_KEY, 12}};
constexpr int kDiploma = 9;  // helps until the first land is done

void AddSkinBuff(const data_HunterSkinInfo& skin) {
    const data_PassiveData* passive = data_PassiveData::Find(skin.passive);
    auto& list = ZO_GameData::skinBuffList;
    if (passive && std::ranges::find(list, passive) == list.end()) list.push_back(passive);
}

}  // namespace

bool ZO_GameData::CheckLimitedGoods() {
    const Calendar today = ServerClock::Today();
    const bool shop = ZO_PlayerData::GetLimitedGooldsData().ResetTurnedPeriods(today);
    const bool events = ZO_PlayerData::GetEventLimitedGoodsData().ResetTurnedPeriods(today);
    if (shop || events) ZO_CloudScript::ResetLimitedData();
    return shop || events;
}

void ZO_GameData::CheckSoulBuff() {
    ZO_BuffInventory& buffs = ZO_PlayerData::hunterData.buffData;
    // The endless soul buff stands for the four timed ones.
    if (ZO_PlayerData::GetSubscribe(GlobalStrings::BUFF_BN_KEY_1) ||
        ZO_PlayerData::GetSubscribe(GlobalStrings::BUFF_BN_KEY_2))
        for (int timed = 1; timed <= 4; ++timed) buffs.RemoveBuff(timed);
    for (const auto& [product, buff] : kSubscriptions) buffs.RemoveBuff(buff);
    for (const auto& [product, buff] : kSubscriptions)
        if (ZO_PlayerData::GetSubscribe(product)) buffs.AddBuff({.buffId = buff});

    buffs.RemoveBuff(kDiploma);
    ZO_BuffManager::IsDiploma = ZO_PlayerData::gamePlayData.clearStageId < ZO_Constants::MAX_STAGE_IN_LAND;
    if (ZO_BuffManager::IsDiploma) buffs.AddBuff({.buffId = kDiploma});

    for (const data_HunterSkinInfo& skin : Tables().hunterSkinInfoList)
        if (ZO_PlayerData::IsItemdataInWallet(skin.productId)) AddSkinBuff(skin);
}

void ZO_GameData::CheckTimeSubscribe() {
    ZO_BuffInventory& buffs = ZO_PlayerData::hunterData.buffData;
    for (const auto& [product, buff] : kTimedProducts) buffs.RemoveBuff(buff);
    bool expired = false;
    for (const ZO_TimeSubcribeProduct& owned : ZO_PlayerData::GetTimeSubscribe()) {
        if (const Ticks now = ServerClock::Now(); owned.GetEndDate(now) <= now) {
            expired = true;
            continue;
        }
        for (const auto& [product, buff] : kTimedProducts)
            if (owned.id == product) buffs.AddBuff({.buffId = buff});
    }
    if (expired) ZO_CloudScript::ResetTimeSpData();
}

void ZO_GameData::PurchaseResultHunterSkin(const std::string& productId) {
    const data_HunterSkinInfo* skin = data_HunterSkinInfo::FindByProductId(productId);
    if (!skin) return;
    AddSkinBuff(*skin);  // which reading the wallet again may have done, without a fold
    ZO_BuffManager::UpdateBuffForHunterSkin(ZO_BuffManager::Specs::Refresh);
}
