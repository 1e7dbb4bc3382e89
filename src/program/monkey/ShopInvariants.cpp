/*
 * Checks that spending on summons and in the shop brings something in return, and that product
 * limits and pass claims hold. For spending, a snapshot of the holdings is taken at each check and
 * compared with the one before. Summons and shop currencies are compared wherever the player is,
 * diamonds and rune pieces only when both snapshots were taken with a shop or summon dialog open.
 * The limits and the passes need no snapshot.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "program/monkey/Invariant.h"
#include "shop/passes/Zo_BattlePassManager.h"
#include "shop/summon/GachaKind.h"
#include "ui/ZO_DialogManager.h"

namespace {

// A record is itself one copy, and its parts are further ones: two records with 0 and 4 parts make
// 1 + 5 = 6. Merely counting records would miss a repeated draw that only adds parts.
template <class Records>
int64_t CopiesIn(const Records& records) {
    int64_t copies = 0;
    for (const auto& record : records) copies += 1 + record.parts;
    return copies;
}

bool IsShopOrSummonOpen() {
    ZO_DialogManager* dialogs = ZO_DialogManager::Instance();
    return dialogs->GetDialog("PopupShop") || dialogs->GetDialog("PopupGachaShop");
}

// Every rune pack holds one of the two.
double RunePackGoods() {
    return ZO_PlayerData::GetMoney(data_ItemType::FindVcKey(ItemType::MonsterMagicPowder)) +
           ZO_PlayerData::GetMoney(data_ItemType::FindVcKey(ItemType::MonsterSoulStone));
}

// What the player had at one check.
struct ShopHoldings {
    // The initialisers read the player's data, so making a ShopHoldings is what takes the
    // snapshot.
    int login = ZO_PlayerData::loginTracker;
    ZO_Wallet wallet = ZO_PlayerData::GetWalletForReadOnly();
    // The order must be that of GachaKind's Index(), by which FindUnmatchedSpending picks the
    // count of a category.
    int64_t copies[3] = {CopiesIn(ZO_PlayerData::monsterInventory.monsters),
                         CopiesIn(ZO_PlayerData::weaponInventory.weapons),
                         CopiesIn(ZO_PlayerData::petDragonSkillInventory.skillData)};
    int64_t books = CopiesIn(ZO_PlayerData::battleData.worldBossData.wb_SkillData);
    // This must stay above laboratory, whose initialiser reads it: members are initialised in the
    // order of their declaration.
    bool isShopping = IsShopOrSummonOpen();
    double diamonds = ZO_PlayerData::GetWalletMoney("DA");
    double runePieces = ZO_PlayerData::GetMoney("RUP");
    double runePackGoods = RunePackGoods();
    // A reset is paid when the login has been checked; on a slow network the player is in the shop by then.
    std::string laboratory = isShopping ? ToJson(ZO_PlayerData::laboratoryData) : "";
};

// Diamonds and rune pieces are spent on other screens, too, so they count only while the player stays in the shop.
std::string FindUnmatchedShopping(const ShopHoldings& before, const ShopHoldings& now) {
    if (!before.isShopping || !now.isShopping) return {};
    // Goods are a change in the copies, a new item, or a rise in some currency of the wallet.
    const bool hasGoods =
        !std::ranges::equal(now.copies, before.copies) || now.wallet.itemData.size() > before.wallet.itemData.size() ||
        std::ranges::any_of(
            now.wallet.vC, [&](const auto& money) { return money.second > before.wallet.GetWalletMoney(money.first); });
    // From 500 diamonds to 400 without goods is reported as 100 for nothing, unless the laboratory
    // has changed, which accounts for a paid reset.
    if (now.diamonds < before.diamonds && !hasGoods && now.laboratory == before.laboratory)
        return Format("{0} diamonds for nothing", before.diamonds - now.diamonds);
    if (now.runePieces < before.runePieces && now.runePackGoods <= before.runePackGoods)
        return Format("{0} rune pieces for nothing", before.runePieces - now.runePieces);
    return {};
}

std::string FindUnmatchedSpending(const ShopHoldings& before, const ShopHoldings& now) {
    // Positive when the player has more than before, negative when some was spent.
    const auto gain = [&](const std::string& code) {
        return now.wallet.GetWalletMoney(code) - before.wallet.GetWalletMoney(code);
    };
    for (const GachaCategory category : GachaKind::kCategories) {
        const GachaKind& kind = GachaKind::Of(category);
        const int draws = now.wallet.GetGachaCount(category) - before.wallet.GetGachaCount(category);
        const int64_t added = now.copies[kind.Index()] - before.copies[kind.Index()];
        // From 10 tickets to 7 the gain is -3, so 3 were spent: at least 3 draws must be counted,
        // and at least as many copies added as there were draws. More draws than tickets are fine.
        // If tickets were gained, the number is negative and asks for nothing.
        const double tickets = -gain(data_ItemType::FindVcKey(kind.ticket));
        // Eggs add copies, too, so there may be more.
        if (draws < 0 || draws < tickets || (draws > 0 && added < draws))
            return Format("{0}: {1} tickets, {2} draws, {3} copies", NameOf(category), tickets, draws, added);
    }
    // These are spent nowhere but in the shop.
    const bool hasGoods = now.books > before.books || gain("MER") > 0 || gain("WER") > 0 || gain("MEL") > 0 ||
                          gain("WEL") > 0 || gain("PSW") > 0;
    for (const char* code : {"SP", "GP", "WC"})
        if (gain(code) < 0 && !hasGoods) return Format("{0} {1} for nothing", gain(code), code);
    return FindUnmatchedShopping(before, now);
}

const Invariant kSpendingBringsGoods("what is spent on summons and in the shop brings its goods", Invariant::Always,
                                     [] {
                                         static ShopHoldings last;
                                         // The new snapshot replaces the old one even when the
                                         // logins differ, so the next check starts from the
                                         // current run. On the first call both are taken at once
                                         // and agree.
                                         const ShopHoldings before = std::exchange(last, {});
                                         return before.login == last.login ? FindUnmatchedSpending(before, last) : "";
                                     });

const Invariant kLimitsHold("no product is bought beyond its limit", Invariant::Always, [] {
    for (const ZO_LimitedGoods& counter : ZO_PlayerData::GetWalletForReadOnly().limitedGoodsData.limitedGoodsList) {
        const auto* product = data_ShopProductInfo::FindByProductId(counter.productId);
        // Reaching the limit is allowed: with a limit of 3, a count of 3 passes and 4 fails.
        // Products priced in AD and those without a row are passed over.
        if (product && product->priceType != ItemType::AD && counter.buyCount > product->limitQuantity)
            return ToJson(counter);
    }
    return std::string();
});

const Invariant kPassClaimsAreEarned("a pass has paid only what is reached and bought", Invariant::AtRest, [] {
    for (const ZO_BattlePass& pass : ZO_PlayerData::battlePassData.dataList) {
        const auto* next = data_BattlePassInfo::FindByCondition(pass.id, Zo_BattlePassManager::MeasureOf(pass.id));
        // Claims are bits, one for each index, and those from next->index upwards must be clear.
        // With index 3, claims 0111 shift to 0 and pass, while 1000 shifts to 1 and fails. Without
        // a next row, no claim is ahead.
        const bool isAhead = next && unsigned(pass.rewardFree | pass.rewardGold) >> next->index;
        if (isAhead || (pass.rewardGold != 0 && !Zo_BattlePassManager::HasGoldPass(pass.id))) return ToJson(pass);
    }
    return Invariant::Unless(ZO_GamePlay::battlePassManager.jobInfo.receiveBattlePass.empty(), "claims are held");
});

}  // namespace
