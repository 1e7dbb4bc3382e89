// The pages of the live events, and the shops in which the modes' coins are spent.
#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "engine/text/Localisation.h"
#include "events/chat/ZO_ChatEvent.h"
#include "events/daily/StampCard.h"
#include "events/hub/EventEntries.h"
#include "events/hub/PopupEvent.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ZO_GameData.h"
#include "modes/adventure/Adventure.h"
#include "modes/tower/Tower.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/modes/Errands.h"

namespace {

using LiveEvent = data_EventInfo::Type;

void TapOnEventPage(Player& player, LiveEvent page, const std::string& steps) {
    const OpenScreen<PopupEvent> hub(player, GameplayEventType::OpenPopupEvent, int(page));
    player.ledger.Book("waves");
    if (player.Do(steps)) player.Gained();
    player.ledger.Book("events");
}

bool EventOffers(LiveEvent page) {
    const auto isIt = [page](const EventEntries::EventInfoData& entry) { return entry.eventInfo->eventType == page; };
    return EventEntries::CanReceive(page) == true && std::ranges::any_of(EventEntries::Listed(), isIt);
}

// The first line of the page that is not sold out.
void TradeDrops(Player& player) {
    const ZO_ClientEventData* event = ZO_GameData::FindEventByType(LiveEvent::DropEvent);
    if (!event || !EventOffers(LiveEvent::DropEvent)) return;
    for (const ZO_EventProductItem* product : ZO_GameData::EventProduct.FindAll(event->eventData.eventId)) {
        const ZO_LimitedGoods* bought = ZO_PlayerData::GetEventLimitedGoods(product->productId);
        if (product->limitedType != LimitedType::No && bought && bought->buyCount >= product->limitQuantity) continue;
        if (ZO_EventManager::GetEventDataMainCount(LiveEvent::DropEvent) < product->price) return;
        return TapOnEventPage(player, LiveEvent::DropEvent,
                              Format("scroll to Trade{0}/ButtonTrade; press Trade{0}/ButtonTrade; press ButtonAccept; "
                                     "press acceptButton",
                                     product->index));
    }
}

void SayPhrase(Player& player, LiveEvent type) {
    const data_ShopProductInfo* gift = ZO_ChatEvent::FindGift(type);
    const auto phrase = ZO_GameData::chatEventData.chatEvent.find(ZO_ChatEvent::KeyOfPhrase(type));
    if (!gift || phrase == ZO_GameData::chatEventData.chatEvent.end() ||
        ZO_PlayerData::GetLimitedGoolds(gift->productId))
        return;
    ZO_ChatEvent::CheckChatEvent(Localisation::Expand(phrase->second), [](const std::string&, ChatType) {});
    if (!player.Await([gift] { return ZO_PlayerData::GetLimitedGoolds(gift->productId); }))
        player.Fault("the phrase doesn't pay: " + gift->productId);
    player.Wait(1);
    player.ledger.Book("events");
    player.ReturnToTheFight();
}

// The friends that the newcomer's week brings, and whether they were there already.
std::map<int, bool> friendsGiven;

void MeetFriend() {
    const StampCard week = StampCard::Of(LiveEvent::Day7);
    const data_RewardInfo& gift = week.rewards.at(week.stamps);
    if (gift.rewardType == ItemType::Monster)
        friendsGiven[gift.rewardSubId] = ZO_PlayerData::monsterInventory.GetMonster(gift.rewardSubId) != nullptr;
}

std::string StepToClaim(LiveEvent page) {
    switch (page) {
        case LiveEvent::Day30:
        case LiveEvent::Day7:
        case LiveEvent::Event7: return Format("press day{0}", StampCard::Of(page).stamps + 1);
        case LiveEvent::ThreeMeals: return "press ButtonMeal";
        default: return "press ButtonReceiveAll";
    }
}

// The game leads to a meal last of all, from the passes.
Routine IETakeMeal(PopupEvent& hub) {
    co_await Until([] { return ZO_DialogManager::CanShow("PopupRewardItem"); });
    hub.TakeGift();
}

// One visit to the hub, where each reward leads on to the next gift. The other places have habits of their own.
const Habit kTakesGifts("gifts", Habit::Claim, 0, [](Player& player) {
    if (EventOffers(LiveEvent::Day7)) MeetFriend();
    LiveEvent gift = EventEntries::FindGift();
    if (gift == LiveEvent::None) return;
    const OpenScreen<PopupEvent> hub(player, GameplayEventType::OpenPopupEvent, int(gift));
    for (std::string step = StepToClaim(gift);;) {
        const bool endsInNotice = gift == LiveEvent::ThreeMeals;
        if (!player.Do(step + (endsInNotice ? "; wait 2" : "; expect PopupRewardItem; wait 0.5"))) return;
        player.Note(Format("gift of {0}", NameOf(gift)));
        player.Gained();
        if (endsInNotice) return;
        gift = EventEntries::FindGift();
        if (gift == LiveEvent::None) break;
        const bool isMealNext = gift == LiveEvent::ThreeMeals;
        if (isMealNext) IETakeMeal(*hub.operator->());
        step = Format("press {0}; absent PopupRewardItem", isMealNext ? "confirmButton" : "secondButton");
    }
    player.Do("press confirmButton");
});

const Habit kJoinsEvents("events", Habit::Play, 3 * 60, [](Player& player) {
    constexpr int kMostSpins = 5;
    ZO_GameData::CheckLimitedGoods();
    for (int spin = 0; spin < kMostSpins && EventOffers(LiveEvent::EventRoulette); ++spin) {
        const bool isRich = Purse::Owned(ItemType::RouletteTicket) >= Tables().constData.rouletteElevenCost;
        TapOnEventPage(player, LiveEvent::EventRoulette,
                       Format("press ButtonSpin{0}; within 10 expect PopupRewardItem", isRich ? 11 : 5));
    }
    TradeDrops(player);
    if (EventOffers(LiveEvent::Exchange))
        TapOnEventPage(player, LiveEvent::Exchange, "press ButtonExchange; press ButtonAccept; press acceptButton");
    SayPhrase(player, LiveEvent::ChatEvent);
    SayPhrase(player, LiveEvent::ChatEvent_Week);
});

const Habit kGoesShopping("shop", Habit::Play, 5 * 60, [](Player& player) {
    using Category = data_ShopProductInfo::Category;
    const double diamonds = Purse::Owned(ItemType::Diamond);
    for (const data_ShopProductInfo& product : Tables().shopProductInfoList) {
        const bool takesCoins = product.category == Category::Cube || product.category == Category::WorldBoss;
        if (takesCoins && product.limitedType != LimitedType::No)
            while (Errands::Buy(player, product.productId)) continue;
    }
    // Coins that the weekly offers have left.
    if (AnyOpenScreen::IsUnlocked(GameplayEventType::OpenWorldBoss))
        while (Errands::Buy(player, "item_world_03")) continue;
    if (Adventure::Progress() > 0) Errands::Buy(player, "item_item_05", diamonds / 2);
    if (Tower::IsOpen() && Tower::Record().floor > 0) Errands::Buy(player, "item_item_04", diamonds / 2);
    // A look, once there is more than a week of summons to spare.
    if (Errands::Buy(player, "bd_skin_04", 3000)) ZO_GameData::PurchaseResultHunterSkin("bd_skin_04");
});

const Line kGiftsAreNew("a friend that is given is new", [](const Player&) {
    Line::Verdict verdict{.isMet = true, .isDue = !friendsGiven.empty()};
    for (const auto& [id, wasThere] : friendsGiven) {
        verdict.isMet &= !wasThere;
        verdict.figures +=
            Format("{0}{1} {2}", verdict.figures.empty() ? "" : ", ", id, wasThere ? "was there" : "is new");
    }
    return verdict;
});

}  // namespace
