/*
 * Runs the event hub: a list of entries on one side and the page of the chosen one under rootUI.
 * OnShow takes the list once and selects an entry; OnSelectEvent then makes or reuses its page. A
 * routine refreshes the page and the entries each second, and pages report claims through two
 * callbacks. needUpdate gathers those reports until the hub closes, when the main screen's dots
 * are checked.
 */
#include "events/hub/PopupEvent.h"

#include "engine/templates/Template.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/DeviceClock.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

void EventInfoListItem::UpdateData(const EventEntries::EventInfoData& entry, bool isSelected) {
    const data_EventInfo& row = *entry.eventInfo;
    GetObject().name = NameOf(row.eventType);
    _icon->sprite = row.icon;
    _textTitle->text = Localisation::Translate(row.titleAlias);
    _textSub->text = EventEntries::Subtitle(row);
    // Asked anew, since the entry's isCanReceive dates from the opening of the hub.
    goNotice->Show(EventEntries::CanReceive(row.eventType) == true);
    Graphic::Switch(GetObject(), isSelected);
}

static void OpenAtGift() { PopupEvent::Open({int(EventEntries::FindGift())}); }

// Both places open the same hub, but never claim it together, as each looks at the one gift that
// FindGift names. ThreeMeals is the last gift in the table, so kMeals holds only when no other
// gift waits.
static const GiftPlace kEventGifts(
    GiftPlace::Events, "PopupEvent",
    [](bool) {
        const EventEntries::Type gift = EventEntries::FindGift();
        return gift != EventEntries::Type::None && gift != EventEntries::Type::ThreeMeals;
    },
    OpenAtGift);
static const GiftPlace kMeals(
    GiftPlace::Meals, "PopupEvent", [](bool) { return EventEntries::FindGift() == EventEntries::Type::ThreeMeals; },
    OpenAtGift);

void PopupEvent::Open(PopupData data) {
    Screens::Open<PopupEvent>(data, [](PopupEvent& closed) {
        using enum GameplayEventType;
        ZO_Events::Purchase();
        if (!closed.needUpdate) return;
        for (const auto event : {CheckNoticeEvent, CheckNoticeInventory, CheckNoticeGachaShop, VisibleThreeMeal})
            CanvasHub::RaiseGameplayEvent(event);
    });
}

void PopupEvent::CloseHub() { ZO_DialogManager::Instance()->DoHideMe("PopupEvent"); }

static PopupEvent* FindOpenHub() {
    return static_cast<PopupEvent*>(ZO_DialogManager::Instance()->GetController("PopupEvent"));
}

void PopupEvent::ShowNextGift() {
    if (PopupEvent* hub = FindOpenHub()) hub->TurnToNextGift();
}

// Searches the list as it was taken at the opening. False means that no gift waits, or that its
// event isn't in that list, and the selection then stays.
bool PopupEvent::TurnToNextGift() {
    const auto gift = std::ranges::find(eventInfoDataList, EventEntries::FindGift(),
                                        [](const auto& entry) { return entry.eventInfo->eventType; });
    if (gift == eventInfoDataList.end()) return false;
    const int index = int(gift - eventInfoDataList.begin());
    OnClickEntry(index);
    eventInfoList->JumpTo(index);
    return true;
}

Routine PopupEvent::IETakeGift() {
    if (!TurnToNextGift()) co_return;
    const data_EventInfo* gift = _selected;
    co_await UnscaledSeconds(0.3f);  // for a look at where it comes from
    // If the player has chosen another entry during the pause, nothing is taken.
    if (_selected == gift) spawnUI->Get<EventInterface>().TakeGift();
}

void PopupEvent::OnShow() {
    _pageTitle->AddCloseEvent(CloseHub);
    ZO_GamePlay::purchaseManager.Init();
    ZO_GameData::CheckLimitedGoods();
    eventInfoDataList = EventEntries::Listed();
    // The pointer refers to the last showing, and would mark an entry before one is chosen.
    _selected = nullptr;
    eventInfoList->Show<EventInfoListItem>(eventInfoDataList.size(), [this](EventInfoListItem& item, int index) {
        item.UpdateData(eventInfoDataList[index], eventInfoDataList[index].eventInfo == _selected);
    });
    if (eventInfoDataList.empty()) return;

    // eventIndex is the number of an event type, not a position. Without a match, the entry with
    // the highest priority opens.
    int first = 0;
    for (int i = 0; i < int(eventInfoDataList.size()); ++i)
        if (int(eventInfoDataList[i].eventInfo->eventType) == popupData.eventIndex) first = i;
    eventInfoList->JumpTo(first, 0);
    _keepDotsTrue.Restart(IEKeepDotsTrue());
    OnClickEntry(first);
}

void PopupEvent::OnHide() {
    // Stopped first, so that no tick refreshes a page that has been hidden. DoClear then goes to
    // all pages that were made, not just the one in view.
    _keepDotsTrue.Stop();
    if (spawnUI) spawnUI->Get<EventInterface>().OnHide();
    for (const auto& page : rootUI->Children()) page->Get<EventInterface>().DoClear();
}

// Days turn at one moment for all, but hours are told by the player's clock: the notice says which one that is.
void PopupEvent::OnTurn(Turn turn) {
    if (turn != Turn::Day) return;
    const int ahead = DeviceClock::MinutesAhead();
    // The sign is written apart and the parts are absolute: -210 minutes give "-03:30:00", where
    // plain division would put a second minus before the 30.
    const std::string zone = Format("{0} {1}{2:00}:{3:00}:00", DeviceClock::ZoneName(), ahead < 0 ? "-" : "",
                                    std::abs(ahead) / 60, std::abs(ahead) % 60);
    PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_NewDayEvent", zone)});
    // The list is built only in OnShow, so the next opening shows the events of the new day.
    CloseHub();
}

void PopupEvent::OnClickEntry(int index) {
    OnSelectEvent(eventInfoDataList[index]);
    // Redraws the entries after _selected has changed, which moves the highlight.
    eventInfoList->Refresh();
}

void PopupEvent::OnSelectEvent(const EventEntries::EventInfoData& entry) {
    // The old page must hear OnHide before DeSpawnUI clears spawnUI.
    if (spawnUI) spawnUI->Get<EventInterface>().OnHide();
    DeSpawnUI();
    _selected = entry.eventInfo;

    const std::string name = "Page" + entry.eventInfo->goTemplate;
    Object* object = rootUI->Child(name);
    // A page is made at its first choice and kept, switched off, for later ones. Events with the
    // same goTemplate share it, so DoShow must set up whatever depends on the row.
    if (!object) {
        object = &Template::Get(entry.eventInfo->goTemplate).Make(rootUI.Get());
        object->name = name;
    }
    object->SetActive(true);
    spawnUI = object;

    EventInterface& page = object->Get<EventInterface>();
    // The page keeps these callbacks, so they hold a Ref and test it in case the hub has gone.
    const auto onNeedUpdate = [hub = Ref(this)] {
        if (hub) hub->needUpdate = true;
    };
    const auto onClickItem = [hub = Ref(this)] {
        if (hub) hub->DoRefresh();
    };
    page.DoShow(*entry.eventInfo);
    page.Init(onNeedUpdate, onClickItem);
}

void PopupEvent::DeSpawnUI() {
    spawnUI = {};
    for (const auto& page : rootUI->Children()) page->SetActive(false);
}

// Nothing moves under the player's finger: what has been taken goes down the list the next time.
void PopupEvent::DoRefresh() { eventInfoList->Refresh(); }

// The fight goes on behind the hub, and meals begin and end.
Routine PopupEvent::IEKeepDotsTrue() {
    // Endless by itself; OnHide stops it. Refreshing redraws dots and subtitles but doesn't sort
    // again.
    while (true) {
        co_await UnscaledSeconds(1);
        if (spawnUI) spawnUI->Get<EventInterface>().Refresh();
        eventInfoList->Refresh();
    }
}
