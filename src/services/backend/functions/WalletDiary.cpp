#include "services/backend/functions/WalletDiary.h"

#include "records/saved/ZO_Wallet.h"
#include "records/tables/Shop.h"

constexpr Ticks kLongestPeriod = 31 * kTicksPerDay;
constexpr Ticks kCorrection = 10 * kTicksPerMinute;  // good clocks are set back a little
constexpr int64_t kPages = 30;

// The wallet of the last page, if it was changed since by a clock that was ahead, or behind. Of one day, that is the
// one which was written last, whatever hour it tells.
static std::optional<ZO_Wallet> FindForgotten(FunctionCall& call, Ticks changed) {
    auto page = call.server.db.Ask(
        "SELECT changed, value FROM diary WHERE account = ? AND changed <= ? ORDER BY changed / ? DESC, number DESC "
        "LIMIT 1",
        call.player.number, call.now, kTicksPerDay);
    const bool isFound = page.Next();
    if (changed <= call.now + kCorrection && (!isFound || changed >= page.Int(0) - kTicksPerHour)) return {};
    ZO_Wallet forgotten;
    if (isFound && !FromJson(page.Text(1), forgotten)) return {};
    // Whoever is new, or was away for so long, has bought under that clock alone.
    if (!isFound || page.Int(0) < call.now - kLongestPeriod) {
        const Calendar today(call.now);
        forgotten.limitedGoodsData = {};
        forgotten.eventLimitedGoodsData = {};
        forgotten.limitedGoodsData.ResetTurnedPeriods(today);
        forgotten.eventLimitedGoodsData.ResetTurnedPeriods(today);
    }
    return forgotten;
}

static void WritePage(FunctionCall& call, Ticks changed, const std::string& wallet) {
    call.server.db.Run("INSERT OR REPLACE INTO diary (account, changed, value) VALUES (?, ?, ?)", call.player.number,
                       changed, wallet);
    call.server.db.Run(
        "DELETE FROM diary WHERE account = ? AND number <= "
        "(SELECT number FROM diary WHERE account = ? ORDER BY number DESC LIMIT 1 OFFSET ?)",
        call.player.number, call.player.number, kPages);
}

// A month's pass was paid for with money: it stays, whatever month it was bought in.
static bool IsOverWithItsMonth(const ZO_LimitedGoods& bought) {
    const auto* product = data_ShopProductInfo::FindByProductId(bought.productId);
    return bought.limitedType == LimitedType::Month &&
           !(product && product->category == data_ShopProductInfo::Category::MonthlyPackage);
}

// The page may have been written by a clock that was ahead: then its day has really come, and what was bought on the
// day before doesn't count for it. Of one day, both know a part, and the greater count has the other in it.
static void RecallLimits(ZO_EventLimitedGoodsData& limits, ZO_EventLimitedGoodsData forgotten, const Calendar& today) {
    if (limits.lastUpdateDayNum != today.dayOfYear) limits.ResetBuyCont(LimitedType::Day);
    if (limits.lastUpdateWeekNum != today.isoWeek) limits.ResetBuyCont(LimitedType::Week);
    if (limits.lastUpdateMonthNum != today.month) std::erase_if(limits.limitedGoodsList, IsOverWithItsMonth);
    forgotten.ResetTurnedPeriods(today);
    for (const ZO_LimitedGoods& bought : forgotten.limitedGoodsList) {
        ZO_LimitedGoods* known = limits.Find(bought.productId);
        if (known)
            known->buyCount = std::max(known->buyCount, bought.buyCount);
        else
            limits.limitedGoodsList.push_back(bought);
    }
    limits.lastUpdateDayNum = forgotten.lastUpdateDayNum;
    limits.lastUpdateWeekNum = forgotten.lastUpdateWeekNum;
    limits.lastUpdateMonthNum = forgotten.lastUpdateMonthNum;
}

// What was bought meanwhile has the rest of its time from now on, after what was paid before.
static void RecallSubscriptions(std::vector<ZO_TimeSubcribeProduct>& running,
                                const std::vector<ZO_TimeSubcribeProduct>& forgotten, Ticks changed, Ticks now) {
    for (ZO_TimeSubcribeProduct& product : running) {
        const auto* before = FindFirst(forgotten, &ZO_TimeSubcribeProduct::id, product.id);
        if (before && before->endDate == product.endDate) continue;
        const Ticks paidUntil = before ? std::max(now, before->GetEndDate(now)) : now;
        product.endDate = ToIsoText(paidUntil + std::max<Ticks>(0, product.GetEndDate(changed) - changed));
    }
    for (const ZO_TimeSubcribeProduct& product : forgotten)
        if (!FindFirst(running, &ZO_TimeSubcribeProduct::id, product.id)) running.push_back(product);
}

void KeepWalletDiary(FunctionCall& call) {
    Ticks changed = 0;
    std::string text;
    {
        auto stored = call.server.db.Ask("SELECT changed, value FROM section WHERE account = ? AND key = 'WT'",
                                         call.player.number);
        if (!stored.Next()) return;
        changed = stored.Int(0);
        text = stored.Text(1);
    }
    const std::optional<ZO_Wallet> forgotten = FindForgotten(call, changed);
    WritePage(call, changed, text);
    if (!forgotten) return;

    ZO_Wallet wallet = call.Load<ZO_Wallet>("WT");
    const Calendar today(call.now);
    RecallLimits(wallet.limitedGoodsData, forgotten->limitedGoodsData, today);
    RecallLimits(wallet.eventLimitedGoodsData, forgotten->eventLimitedGoodsData, today);
    RecallSubscriptions(wallet.timeSpData, forgotten->timeSpData, changed, call.now);
    for (const std::string& received : forgotten->eventData)
        if (!wallet.IsEventdataInWallet(received)) wallet.eventData.push_back(received);
    call.Save("WT", wallet);
    // Else the next start would take what was put right here for a purchase.
    WritePage(call, call.now, ToJson(wallet));
}

bool IsWalletOfAnotherHour(FunctionCall& call) {
    return call.server.db
        .Ask("SELECT 1 FROM section WHERE account = ?1 AND key = 'WT' AND changed NOT BETWEEN ?2 - ?3 AND ?2 + ?4",
             call.player.number, call.now, kTicksPerHour, kCorrection)
        .Next();
}
