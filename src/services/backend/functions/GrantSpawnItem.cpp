#include "records/tables/GameData.h"
#include "records/title/ZO_SpinData.h"
#include "services/backend/functions/WalletDesk.h"

// The title data "SpinData" as the service reads it: beside what tunes the draws, the gem coins that each one pays.
struct SpinPay {
    int coinPerDraw = 10;
    FIELDS(coinPerDraw)
};

struct GrantSpawnItemArguments {
    std::string VcKey;
    int PriceType = 0;
    float GCBonus = 1;
    int64_t Time = 0;
    FIELDS(VcKey, PriceType, GCBonus, Time)
};

struct Draw {
    GachaCategory category;
    const char* advertProduct;
    int64_t ZO_LimitedGoodsData::*lastAdvert;
    int ZO_GachaLevelData::*level;
    int ZO_GachaLevelData::*count;
};

// How far so many draws lead: each condition is the number that leads on from there.
static int LevelAfter(int draws, const std::vector<int>& conditions) {
    int level = 0;
    while (level < int(conditions.size()) && draws >= conditions[level]) draws -= conditions[level++];
    return std::max(level, 1);
}

// Draws paid with an advert come in steps of growing size, one an hour; past the day's last step the first one stays.
static void TakeAdvert(FunctionCall& call, WalletDesk& desk, const Draw& draw, int step) {
    ZO_LimitedGoodsData& limits = desk.wallet.limitedGoodsData;
    if (call.now < limits.LastAdvert(draw.lastAdvert, call.now) + kTicksPerHour)
        Refuse(BackendError::kNotAllowed, "The next advert is not due yet");
    const auto* product = data_ShopProductInfo::FindByProductId(draw.advertProduct);
    if (!product) Refuse(BackendError::kNotFound, "There is no such product");
    const ZO_LimitedGoods* seen = limits.Find(draw.advertProduct);
    const int count = seen ? seen->buyCount : 0;
    // The last one before midnight may still be on its way: nobody knows any more whose turn it was.
    const bool isNewDay = count == 0 && call.now % kTicksPerDay < TitleData::kOnADeadLine;
    if (step != (count < 5 ? count : 0) && !isNewDay) Refuse(BackendError::kNotAllowed, "It is another step's turn");
    limits.AddBuyCount(draw.advertProduct, 1, product->limitedType);
    limits.*draw.lastAdvert = call.now;
}

// An event may raise the gem coins; a game that claims more than it does gets what it does.
static double CoinBonus(FunctionCall& call, float claimed) {
    if (!(claimed >= 0 && claimed <= 100)) Refuse(BackendError::kInvalidParameter, "This is no bonus");
    const auto event = call.server.titleData.FindRunning("GemCoinBonusEvent");
    return std::min(claimed, event ? std::max(event->val, 1.0f) : 1.0f);
}

// Pays a draw and counts it. What is drawn is the game's business.
static std::string GrantSpawnItem(FunctionCall& call, const Draw& draw) {
    const auto arguments = call.Read<GrantSpawnItemArguments>();
    const auto* row = FirstRow(Tables().gachaShopInfoList, [&](const data_GachaShopInfo& row) {
        return row.gachaCategory == draw.category && int(row.gachaPriceType) == arguments.PriceType &&
               row.vcKey == arguments.VcKey;
    });
    if (!row || row->amount < 1) Refuse(BackendError::kInvalidParameter, "There is no such draw");

    WalletDesk desk(call);
    if (row->moneyType == data_GachaShopInfo::GachaMoneyType::AD)
        TakeAdvert(call, desk, draw, arguments.PriceType);
    else
        desk.Charge(row->vcKey, row->price);

    ZO_GachaLevelData& levels = desk.wallet.gachaLevelData;
    const int before = levels.*draw.level;
    levels.*draw.count += row->amount;
    levels.*draw.level = std::max(
        before, LevelAfter(levels.*draw.count, call.server.titleData.Read<ZO_SpinData>("SpinData").conditions));

    const int coins = int(row->amount * call.server.titleData.Read<SpinPay>("SpinData").coinPerDraw *
                          CoinBonus(call, arguments.GCBonus));
    if (coins > 0) desk.Grant("GC", coins);
    desk.Save();
    return ToJson(
        ZO_Result_Gacha{.levelUp = levels.*draw.level > before, .rewardCoin = coins, .resultWallet = desk.wallet});
}

std::string GrantMonsterSpawnItem(FunctionCall& call) {
    return GrantSpawnItem(call, {GachaCategory::Monster, "ad_mon", &ZO_LimitedGoodsData::adMon,
                                 &ZO_GachaLevelData::gachaMonsterLevel, &ZO_GachaLevelData::gachaMonsterCount});
}
std::string GrantWeaponSpawnItem(FunctionCall& call) {
    return GrantSpawnItem(call, {GachaCategory::Weapon, "ad_wea", &ZO_LimitedGoodsData::adWea,
                                 &ZO_GachaLevelData::gachaWeaponLevel, &ZO_GachaLevelData::gachaWeaponCount});
}
std::string GrantPetSpawnItem(FunctionCall& call) {
    return GrantSpawnItem(call, {GachaCategory::Pet, "ad_pet", &ZO_LimitedGoodsData::adPet,
                                 &ZO_GachaLevelData::gachaPetLevel, &ZO_GachaLevelData::gachaPetCount});
}
