#pragma once
#include <functional>

#include "community/chat/ChatClient.h"
#include "records/tables/LiveEvents.h"
#include "records/tables/Shop.h"

// Pays for the phrase of the day or of the week, once in its period. Every line that the player sends passes here.
class ZO_ChatEvent {
public:
    // An ordinary line comes back at once. A phrase never does: the answer to it is a notice for all, or a caution.
    static void CheckChatEvent(const std::string& message, OnChatAnswer onResult);

    static bool CheckMatchChatEventMessage(const std::string& key, const std::string& message,
                                           data_EventInfo::Type type);

    // Of today or of this week, for ChatEvent or ChatEvent_Week.
    static std::string KeyOfPhrase(data_EventInfo::Type type);
    static const data_ShopProductInfo* FindGift(data_EventInfo::Type type);
    static bool IsGiftTaken(data_EventInfo::Type type);

private:
    static bool SendChatEventGoods(data_EventInfo::Type type,
                                   OnChatAnswer onResult);  // false when there is nothing to ask for
};
