#include "records/tables/GameData.h"
#include "records/title/ZO_EventProduct.h"
#include "services/backend/functions/WalletDesk.h"

struct RedeemArguments {
    std::string Code;
    std::string End;
    FIELDS(Code, End)
};

struct Coupon {
    std::vector<ZO_Goods> goods;
    std::string until;  // its last day; empty for a coupon that stays good
    FIELDS(goods, until)
};

// Pays a coupon, once for each account. The chat waits for an answer, so a coupon that is no good ends without a
// result. Who has had it may not have heard the answer, and learns that nothing more is added.
std::string Redeem(FunctionCall& call) {
    const auto [code, end] = call.Read<RedeemArguments>();
    if (code.empty() || code.size() > 50 || end.size() != 8)
        Refuse(BackendError::kInvalidParameter, "This is no coupon");
    const auto coupons = call.server.titleData.Read<std::map<std::string, Coupon>>("Coupons");
    const auto coupon = coupons.find(code);
    if (coupon == coupons.end() || !data_CouponInfo::Find(code)) throw NothingGranted();
    const std::string& until = coupon->second.until;
    if (!until.empty() && FromIsoText(until).value_or(0) + kTicksPerDay < call.now) throw NothingGranted();
    WalletDesk desk(call);
    if (call.server.db.Run("INSERT OR IGNORE INTO redeemed (account, code, time) VALUES (?, ?, ?)", call.player.number,
                           code, call.now))
        for (const ZO_Goods& goods : coupon->second.goods) desk.Grant(goods.vcKey, goods.amount);
    return desk.Close();
}
