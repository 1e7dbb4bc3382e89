/*
 * Compares a chat line with the phrases of the day and of the week, and requests the gift of each
 * one it says. CheckChatEvent does the matching and turns players in the tutorial away;
 * SendChatEventGoods then finds the gift, makes sure that it has not been taken, and sends the
 * request. The outcome comes later, through the copy of onResult that the reply handler keeps.
 */
#include "events/chat/ZO_ChatEvent.h"

#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "community/news/ZO_Coupon.h"
#include "engine/text/Essence.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "ui/dialogs/PopupInstanceToast.h"

// Empty while nobody asks for it.
static std::u32string EssenceOfPhrase(const std::string& key, data_EventInfo::Type type) {
    const auto& phrases = ZO_GameData::chatEventData.chatEvent;
    const auto phrase = phrases.find(key);
    if (!ZO_GameData::IsInEventByType(type) || phrase == phrases.end()) return {};
    return Essence(Localisation::Expand(phrase->second));
}

// The banner tells both at once, and asks to say them.
static bool SaysBothPhrases(const std::string& message) {
    using Type = data_EventInfo::Type;
    const auto day = EssenceOfPhrase(ZO_ChatEvent::KeyOfPhrase(Type::ChatEvent), Type::ChatEvent);
    const auto week = EssenceOfPhrase(ZO_ChatEvent::KeyOfPhrase(Type::ChatEvent_Week), Type::ChatEvent_Week);
    const auto said = Essence(message);
    // With the essences "ab" and "cd", a message that comes down to "abcd" or "cdab" says both. If
    // an empty one were let through, the other phrase alone would pass for both.
    return !day.empty() && !week.empty() && (said == day + week || said == week + day);
}

void ZO_ChatEvent::CheckChatEvent(const std::string& message, OnChatAnswer onResult) {
    using Type = data_EventInfo::Type;
    const bool saysBoth = SaysBothPhrases(message);
    const auto says = [&](Type type) {
        return saysBoth || CheckMatchChatEventMessage(KeyOfPhrase(type), message, type);
    };
    const bool isDaily = says(Type::ChatEvent), isWeekly = says(Type::ChatEvent_Week);
    // Comes before the test for the tutorial, so ordinary chat works during it.
    if (!isDaily && !isWeekly) return onResult(message, ChatType::Normal);
    if (ZO_PlayerData::gamePlayData.tutorial < ZO_Constants::TUTORIAL_DONE)
        return onResult(Localisation::Translate("Notice/str_CannotEventEventOnTutorial"), ChatType::Caution);

    bool isSent = isDaily && SendChatEventGoods(Type::ChatEvent, onResult);
    // Not joined with ||, which would skip the weekly request once the daily one is sent: a line
    // with both phrases asks for both gifts.
    if (isWeekly) isSent |= SendChatEventGoods(Type::ChatEvent_Week, onResult);
    if (!isSent) onResult(Localisation::Translate("Notice/str_ChatCareOverLapEvent"), ChatType::Caution);
}

std::string ZO_ChatEvent::KeyOfPhrase(data_EventInfo::Type type) {
    const Calendar now = ServerClock::Today();
    // In ISO week 7 the weekly key is "7".
    return type == data_EventInfo::Type::ChatEvent ? now.WeekdayName() : std::to_string(now.isoWeek);
}

const data_ShopProductInfo* ZO_ChatEvent::FindGift(data_EventInfo::Type type) {
    // The weekly phrase changes with the week's number, but its gift is looked up under the one
    // condition "Week". The daily gift has a condition for each weekday.
    const std::string condition = type == data_EventInfo::Type::ChatEvent ? KeyOfPhrase(type) : "Week";
    return data_ShopProductInfo::FindByCondition(data_ShopProductInfo::Category::ChatEvent, condition);
}

bool ZO_ChatEvent::IsGiftTaken(data_EventInfo::Type type) {
    // Yesterday's counter may not have been noticed yet.
    ZO_GameData::CheckLimitedGoods();
    const data_ShopProductInfo* gift = FindGift(type);
    // A gift that isn't found counts as not taken, so SendChatEventGoods tests for it separately.
    return gift && ZO_PlayerData::GetLimitedGoolds(gift->productId);
}

bool ZO_ChatEvent::CheckMatchChatEventMessage(const std::string& key, const std::string& message,
                                              data_EventInfo::Type type) {
    const std::u32string phrase = EssenceOfPhrase(key, type);
    // Without the first test, a line with an empty essence would match a phrase that is not
    // running.
    return !phrase.empty() && phrase == Essence(message);
}

bool ZO_ChatEvent::SendChatEventGoods(data_EventInfo::Type type, OnChatAnswer onResult) {
    const data_ShopProductInfo* gift = FindGift(type);
    if (!gift || IsGiftTaken(type)) return false;
    // An earlier request for this gift has no answer yet. True keeps CheckChatEvent from adding
    // its caution about a repeated event.
    if (BackendLine::IsUnderWay(gift->iapId)) {
        ZO_Coupon::Excuse(onResult);
        return true;
    }
    Routine excuse = ZO_Coupon::ExcuseLater(onResult);
    ZO_CloudScript::RequestEvent_Item({gift->iapId}, 1, [=](const ZO_Result_Wallet* reply) mutable {
        excuse.Stop();
        // Raised before the reply is looked at, so that it also happens after a failure.
        CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
        if (!reply) return onResult(Localisation::Translate("Notice/str_ChatCareWrong"), ChatType::Caution);
        CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeEvent);
        if (reply->resultAddVc.empty()) return;
        const auto& [code, amount] = *reply->resultAddVc.rbegin();
        const data_ItemType* item = data_ItemType::Find(code);
        if (!item) return;

        if (item->type == ItemType::Diamond) CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
        const std::string& name = Localisation::Translate(item->nameAlias);
        PopupInstanceToast::Show({.itemType = item->type,
                                  .showBigbang = true,
                                  .msg = Localisation::Translate("Popup/str_ItemChat", name, amount)});
        ZO_Events::PurchaseOnce_ChatEvent(*gift, *reply);
        if (type == data_EventInfo::Type::ChatEvent)
            onResult(Localisation::Translate("Notice/str_ChatEventDay"), ChatType::ChatEvent_Day);
        else
            onResult(Localisation::Translate("Notice/str_ChatEventWeekForAndroid"), ChatType::ChatEvent_Week);
    });
    // True means that the request is out, not that the gift has been given.
    return true;
}
