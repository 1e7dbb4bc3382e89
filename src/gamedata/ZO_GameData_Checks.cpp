/*
 * Brings the player's buffs, limited goods and timed subscriptions into line with what is owned
 * and with the server clock. CheckSoulBuff and CheckTimeSubscribe share RenewBlessings, each for
 * its own way of selling, so neither touches the blessings of the other's products. Skin passives
 * go to a separate list, which is filled both by the wallet check and right after a purchase.
 * Where a period has turned or a subscription has run out, the cloud script is called to reset the
 * data.
 */
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/ShopOffer.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

namespace {

constexpr int kEndless = 5;
constexpr int kDiploma = 9;  // helps until the first land is done

enum class Sold { ForGood, ForDays };

// Of the blessings that are sold so, the player has those whose product is owned.
template <class Owns>
void RenewBlessings(Sold sold, Owns owns) {
    ZO_BuffInventory& buffs = ZO_PlayerData::hunterData.buffData;
    std::vector<int> owned;
    for (const data_ShopProductInfo& product : Tables().shopProductInfoList) {
        const bool isForDays = ShopOffer::IsSubscription(product);
        if (product.category != data_ShopProductInfo::Category::Buff || isForDays != (sold == Sold::ForDays)) continue;
        // Removal happens in this loop and adding after it, because two products may name the same
        // buff: an unowned one further down would otherwise take away what an owned one had just
        // given.
        buffs.RemoveBuff(product.commonData);
        if (owns(product.productId)) owned.push_back(product.commonData);
    }
    for (const int buff : owned) buffs.AddBuff({.buffId = buff});
}

void AddSkinBuff(const data_HunterSkinInfo& skin) {
    const data_PassiveData* passive = data_PassiveData::Find(skin.passive);
    auto& list = ZO_GameData::skinBuffList;
    // Rows are compared by address, so a passive shared by two skins is listed once.
    if (passive && std::ranges::find(list, passive) == list.end()) list.push_back(passive);
}

}  // namespace

bool ZO_GameData::CheckLimitedGoods() {
    const Calendar today = ServerClock::Today();
    // Both results are stored before they are tested; joined directly by ||, a turned shop period
    // would keep the event goods from being reset.
    const bool shop = ZO_PlayerData::GetLimitedGooldsData().ResetTurnedPeriods(today);
    const bool events = ZO_PlayerData::GetEventLimitedGoodsData().ResetTurnedPeriods(today);
    if (shop || events) ZO_CloudScript::ResetLimitedData();
    return shop || events;
}

void ZO_GameData::CheckSoulBuff() {
    ZO_BuffInventory& buffs = ZO_PlayerData::hunterData.buffData;
    RenewBlessings(Sold::ForGood, ZO_PlayerData::GetSubscribe);
    // The endless one stands for the four that run out.
    if (buffs.IsBuff(kEndless))
        for (int timed = 1; timed <= 4; ++timed) buffs.RemoveBuff(timed);

    // Taken out whatever the stage, so that it also goes away once the first land is done.
    buffs.RemoveBuff(kDiploma);
    ZO_BuffManager::IsDiploma = ZO_PlayerData::gamePlayData.clearStageId < ZO_Constants::MAX_STAGE_IN_LAND;
    if (ZO_BuffManager::IsDiploma) buffs.AddBuff({.buffId = kDiploma});

    for (const data_HunterSkinInfo& skin : Tables().hunterSkinInfoList)
        if (ZO_PlayerData::IsItemdataInWallet(skin.productId)) AddSkinBuff(skin);
}

void ZO_GameData::CheckTimeSubscribe() {
    const std::vector<ZO_TimeSubcribeProduct>& running = ZO_PlayerData::GetTimeSubscribe();
    // The time is read once, so all products are judged by the same moment; one that ends exactly
    // now is over.
    const auto isOver = [now = ServerClock::Now()](const ZO_TimeSubcribeProduct& owned) {
        return owned.GetEndDate(now) <= now;
    };
    RenewBlessings(Sold::ForDays, [&](const std::string& productId) {
        const auto owned = std::ranges::find(running, productId, &ZO_TimeSubcribeProduct::id);
        return owned != running.end() && !isOver(*owned);
    });
    if (std::ranges::any_of(running, isOver)) ZO_CloudScript::ResetTimeSpData();
}

void ZO_GameData::PurchaseResultHunterSkin(const std::string& productId) {
    const data_HunterSkinInfo* skin = data_HunterSkinInfo::FindByProductId(productId);
    // A product that is no hunter skin changes nothing here.
    if (!skin) return;
    AddSkinBuff(*skin);  // which reading the wallet again may have done, without a fold
    ZO_BuffManager::UpdateBuffForHunterSkin(ZO_BuffManager::Specs::Refresh);
}
