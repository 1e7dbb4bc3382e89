#include "records/tables/GameData.h"
#include "records/title/ZO_EventProduct.h"
#include "records/title/ZO_WhiteListData.h"
#include "services/backend/functions/WalletDesk.h"
#include "services/backend/functions/WalletDiary.h"

// Drops what past runs of events have left in the wallet, so that the next run starts clean.
static void ForgetPastEvents(FunctionCall& call) {
    WalletDesk desk(call);
    const auto events = call.server.titleData.Read<ZO_EventProduct>("EventProduct");
    const auto doubles = call.server.titleData.FindRunning("EventOnePlusOne");
    const std::string run = doubles ? "@" + doubles->sDate.substr(0, 10) : "";
    size_t dropped = std::erase_if(desk.wallet.eventData, [&](const std::string& id) {
        return !FindFirst(events.achieveProductItemList, &ZO_AchieveProductItem::productId, id) &&
               !(doubles && id.ends_with(run));
    });
    dropped += std::erase_if(desk.wallet.eventLimitedGoodsData.limitedGoodsList, [&](const ZO_LimitedGoods& bought) {
        return !FindFirst(events.eventProductList, &ZO_EventProductItem::productId, bought.productId);
    });
    if (dropped) desk.Save();
}

// Day, week and month of the last resets have the same numbers again a year later.
static void ForgetPastLimits(FunctionCall& call) {
    constexpr Ticks kLongAway = 31 * kTicksPerDay;
    if (!call.server.db
             .Ask("SELECT 1 FROM section WHERE account = ? AND key = 'WT' AND changed < ?", call.player.number,
                  call.now - kLongAway)
             .Next())
        return;
    WalletDesk desk(call);
    for (const LimitedType type : {LimitedType::Day, LimitedType::Week, LimitedType::Month}) {
        desk.wallet.limitedGoodsData.ResetBuyCont(type);
        desk.wallet.eventLimitedGoodsData.ResetBuyCont(type);
    }
    desk.Save();
}

// Begins the play of a login: it is now the only one of its account.
std::string GoodMorning(FunctionCall& call) {
    if (call.player.isReady) {
        KeepWalletDiary(call);
        ForgetPastLimits(call);
        ForgetPastEvents(call);
    }
    const auto maintenance = call.server.titleData.Read<ZO_WhiteListData>("WhiteList");
    return ToJson(ZO_Result_GoodMorning{.loginTracker = call.server.accounts.StartPlay(call.player),
                                        .mainTenanceIos = maintenance.maintenance_ios,
                                        .mainTenanceAos = maintenance.maintenance_android});
}
