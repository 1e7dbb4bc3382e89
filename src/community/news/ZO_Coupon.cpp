/*
 * Tells a gift code from ordinary chat and redeems it. CheckCoupon looks the line up in the coupon
 * table and passes a match to DoRedeem, which turns away players still in the tutorial and codes
 * already under way before it calls the service. The reply becomes a chat answer, game events and
 * a reward popup. A timer runs beside the call, so a slow redemption answers twice: first with the
 * excuse, then with the result.
 */
#include "community/news/ZO_Coupon.h"

#include "backend/BackendLine.h"
#include "backend/RewardList.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Essence.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/tables/GameData.h"
#include "ui/Screens.h"
#include "ui/rewards/PopupRewardItem.h"

void ZO_Coupon::CheckCoupon(const std::string& text, OnChatAnswer answer) {
    const auto& coupons = Tables().couponInfoDic;
    const auto isTyped = [typed = Essence(text)](const auto& coupon) { return Essence(coupon.first) == typed; };
    const auto coupon = std::ranges::find_if(coupons, isTyped);
    if (coupon == coupons.end()) return answer(text, ChatType::Normal);
    // The table's own spelling is redeemed, not the typed one, as the two need to agree only in
    // their Essence.
    DoRedeem(coupon->first, std::move(answer));
}

void ZO_Coupon::Excuse(const OnChatAnswer& answer) {
    answer(Localisation::Translate("Notice/str_GiftLater"), ChatType::Caution);
}

Routine ZO_Coupon::ExcuseLater(const OnChatAnswer& answer) {
    constexpr float kPatience = 5;
    return ZO_Coroutine::WaitTime([answer] { Excuse(answer); }, kPatience);
}

void ZO_Coupon::DoRedeem(const std::string& code, OnChatAnswer onResult) {
    if (ZO_PlayerData::gamePlayData.tutorial < ZO_Constants::TUTORIAL_DONE)
        return onResult(Localisation::Translate("Notice/str_CannotEventEventOnTutorial"), ChatType::Caution);
    if (BackendLine::IsUnderWay(code)) return Excuse(onResult);
    Routine excuse = ExcuseLater(onResult);
    // Everything is captured by value: code and onResult have to outlive this function, which
    // returns before a late reply.
    ZO_CloudScript::Redeem(code, ServerClock::Now(), [=](CallEnd end, const ZO_Result_Wallet* reply) mutable {
        excuse.Stop();
        // Tells a wrong code from a call that failed for another reason; it matters only when
        // there is no reply.
        const bool isWrong = end == CallEnd::Empty || end == CallEnd::Refused;
        const char* why = isWrong ? "Notice/str_InvalidCouponCode" : "Notice/str_ChatCareWrong";
        if (!reply) return onResult(Localisation::Translate(why), ChatType::Caution);
        if (reply->resultAddVc.empty())
            return onResult(Localisation::Translate("Notice/str_ChatCareOverLapEvent"), ChatType::Caution);
        RewardList rewards;
        for (const auto& [currency, amount] : reply->resultAddVc) {
            // A currency without an item row is left out of the popup, but the redemption still
            // counts as a success.
            if (const data_ItemType* item = data_ItemType::Find(currency))
                rewards.push_back({item->type, 0, float(amount)});
            if (currency == "DA") CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
        }
        ZO_Events::PurchaseOnce_Coupon(code, *reply);
        ZO_GameData::GetTitleNews([] { CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeEvent); });
        onResult(Localisation::Translate("Notice/str_ChatCouponNotify"), ChatType::Coupon);
        Screens::AfterRun([rewards] {
            PopupRewardItem::Show(
                {.strTitle = Localisation::Translate("Notice/str_CouponReward"), .rewardList = rewards});
        });
    });
}
