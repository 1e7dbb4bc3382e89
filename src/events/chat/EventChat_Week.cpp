#include "events/chat/EventChat_Week.h"

#include <ctime>

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "events/chat/ZO_ChatEvent.h"

void EventChat_Week::UpdateData() {
    const std::time_t now = std::time(nullptr);
    _resetTime->text = ResetTimeText(EventType(), int(std::localtime(&now)->tm_gmtoff / 60));
    if (const data_ShopProductInfo* gift = ZO_ChatEvent::FindGift(EventType())) {
        const bool isTaken = ZO_PlayerData::GetLimitedGoolds(gift->productId);
        _gift->UpdateData({gift->rewardType, 0, float(gift->amount)}, "",
                          isTaken ? RewardStep::State::Received : RewardStep::State::Ahead);
    }
}

std::string EventChat_Week::ResetTimeText(Type type, int minutesAhead) {
    constexpr int kMinutesOfDay = 24 * 60;
    const int minute = (minutesAhead + kMinutesOfDay) % kMinutesOfDay;
    const std::string time = Format("{0:00}:{1:00}", minute / 60, minute % 60);
    if (type == Type::ChatEvent) return Localisation::Translate("Common/str_RestDailyTimeInfo", time);
    return Localisation::Translate(
        minutesAhead < 0 ? "Common/str_RestWeeklyTimeInfo_Sunday" : "Common/str_RestWeeklyTimeInfo", time);
}
