#include <deque>
#include <set>

#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "events/hub/PopupEvent.h"
#include "events/wheel/PickerWheel.h"
#include "program/monkey/Invariant.h"
#include "records/tables/GameData.h"
#include "ui/ZO_DialogManager.h"
#include "ui/widgets/RewardCell.h"

namespace {

// What the player had claimed at one check.
struct EventClaims {
    std::string player = ZO_PlayerData::playerId;
    ZO_AttendationData stamps = ZO_PlayerData::attendationData;
    int grade = ZO_PlayerData::gamePlayData.newbieGrade;
};

// A claim that is forgotten can be made again.
const Invariant kEventClaimsStay("stamps and grades are taken once, across restarts too", Invariant::Always, [] {
    static EventClaims last;
    const EventClaims before = std::exchange(last, {});
    if (before.player != last.player) return std::string();
    const ZO_AttendationData &was = before.stamps, &is = last.stamps;
    const bool mainHolds = is.lastMainAttendDay != was.lastMainAttendDay || is.mainAttendCount == was.mainAttendCount;
    const int newcomerStamps = is.lastsubAttendDay != was.lastsubAttendDay && is.lastsubAttendDay != 0;
    const bool subHolds = is.subAttendCount == was.subAttendCount + newcomerStamps;
    return Invariant::Unless(mainHolds && subHolds && last.grade >= before.grade, ToJson(was) + " then " + ToJson(is));
});

const Invariant kEventCountersAreSound("an event has one record, and it counts nothing below 0", Invariant::Always, [] {
    std::set<std::string> ids;
    for (const ZO_PlayerEventData& record : ZO_PlayerData::gamePlayData.eventDataList)
        if (!ids.insert(record.eventId).second || record.mainCount < 0)
            return ToJson(ZO_PlayerData::gamePlayData.eventDataList);
    return std::string();
});

const Invariant kReachStepsArePaidOnce("a step of the reach event is paid once", Invariant::Always, [] {
    std::set<std::string> ids;
    for (const std::string& id : ZO_PlayerData::GetWalletForReadOnly().eventData)
        if (!ids.insert(id).second) return id;
    return std::string();
});

const Invariant kEventEntriesAreHonest("no entry of the hub reads Ended, or Done under a dot", Invariant::AtRest, [] {
    for (const EventEntries::EventInfoData& entry : EventEntries::Listed()) {
        const std::string subtitle = EventEntries::SubtitleAlias(*entry.eventInfo);
        if (subtitle == "str_endEvent" || (entry.isCanReceive && subtitle != entry.eventInfo->subAlias))
            return Format("{0}: {1}", NameOf(entry.eventInfo->eventType), subtitle);
    }
    return std::string();
});

Object* FindDialogForEvents(const char* name) {
    return ZO_DialogManager::Instance() ? ZO_DialogManager::Instance()->GetDialog(name) : nullptr;
}

// A stamp that glows, a button for taking that isn't grey, or a wheel that is about to pay.
bool OffersSomething(const Object& page) {
    constexpr std::string_view kOffers[] = {"glow",        "ButtonReceiveAll", "ButtonMeal",
                                            "ButtonSpin5", "ButtonExchange",   "ButtonTrade"};
    if (!page.IsActive()) return false;
    if (const auto* wheel = page.Find<PickerWheel>(); wheel && wheel->IsSpinning()) return true;
    const auto* button = page.Find<Button>();
    if (std::ranges::count(kOffers, page.name) && !(button && button->IsGrey())) return true;
    return std::ranges::any_of(page.Children(), [](const auto& child) { return OffersSomething(*child); });
}

const Invariant kEventDotsAreHonest("the page of an entry with a dot offers something", Invariant::Always, [] {
    constexpr double kSecondsToCatchUp = 4;  // a page looks at the fight's drops every three
    static const data_EventInfo* suspect = nullptr;
    static double since = 0;
    const Object* dialog = FindDialogForEvents("PopupEvent");
    const PopupEvent* hub = dialog ? dialog->Find<PopupEvent>() : nullptr;
    const data_EventInfo* shown = hub ? hub->Selected() : nullptr;
    const bool isWrong = shown && EventEntries::CanReceive(shown->eventType) == true && !OffersSomething(*hub->rootUI);
    if (std::exchange(suspect, isWrong ? shown : nullptr) != suspect) since = Time::real;
    return suspect && Time::real > since + kSecondsToCatchUp ? std::string(NameOf(suspect->eventType)) : "";
});

// The fight adds to the progress all the time, so only the wallet can be held against a dialog.
using WalletAmounts = std::map<std::string, double>;

WalletAmounts WalletAmountsNow() {
    WalletAmounts amounts;
    for (const data_ItemType& item : Tables().itemTypeList)
        if (item.category == data_ItemType::Category::Wallet)
            amounts[item.vcKey] = ZO_PlayerData::GetWalletMoney(item.vcKey);
    return amounts;
}

WalletAmounts WalletAmountsShownIn(const Object& dialog) {
    std::vector<RewardCell*> cells;
    dialog.CollectInChildren(cells);
    WalletAmounts amounts;
    for (const RewardCell* cell : cells) {
        const data_ItemType* item = data_ItemType::Find(cell->Reward().rewardType);
        if (cell->GetObject().IsActive() && item && item->category == data_ItemType::Category::Wallet)
            amounts[item->vcKey] += cell->Reward().amount;
    }
    return amounts;
}

// A wheel pays five seconds before it tells, so the change may lie some steps back. The dialog of a stamp waits until
// the stamp has landed, and takes the place of one that a nimble monkey opens meanwhile: what it shows is a part of the
// change then.
const Invariant kEventRewardsAreAsShown("rewards shown over the hub are a change of the wallet", Invariant::Always, [] {
    constexpr size_t kChangesKept = 4;
    static std::deque<WalletAmounts> wallets;
    static bool wasShown = false;
    const WalletAmounts now = WalletAmountsNow();
    if (wallets.empty() || wallets.back() != now) wallets.push_back(now);
    if (wallets.size() > kChangesKept + 1) wallets.pop_front();

    const Object* dialog = FindDialogForEvents("PopupRewardItem");
    if (std::exchange(wasShown, dialog) || !dialog) return std::string();
    // Right over it: a tap may open another screen in the very moment that the hub greets.
    const std::vector<std::string>& open = ZO_DialogManager::Instance()->OpenNames();
    if (open.size() < 2 || open.back() != "PopupRewardItem" || open.end()[-2] != "PopupEvent") return std::string();
    const WalletAmounts shown = WalletAmountsShownIn(*dialog);
    const auto differByShown = [&](const WalletAmounts& before, const WalletAmounts& after) {
        return std::ranges::all_of(
            shown, [&](const auto& line) { return after.at(line.first) - before.at(line.first) >= line.second; });
    };
    const bool isPaid = shown.empty() || std::ranges::adjacent_find(wallets, differByShown) != wallets.end();
    return Invariant::Unless(isPaid, JsonObject("shown", shown, "wallet", now));
});

}  // namespace
