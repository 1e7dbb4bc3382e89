/*
 * Links the pages where gifts wait, so that the popup of one reward can lead to the next. Each
 * place enters itself in a shared table at its turn. ShowReward looks there for a waiting gift,
 * and TakeNext starts IETake, which opens the page if necessary and takes the gift once the page
 * is ready.
 */
#include "ui/rewards/GiftPlace.h"

#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "ui/ZO_DialogManager.h"

GiftPlace::GiftPlace(Turn turn, const char* page, HasGift hasGift, void (*open)())
    : _page(page), _hasGift(hasGift), _open(open) {
    // Only the pointer is kept, so a place must live as long as the table is used, and FindNext
    // needs one at every turn.
    _places[turn] = this;
}

void GiftPlace::ShowReward(PopupRewardItem::PopupData dialog) {
    if (ZO_PlayerData::gamePlayData.tutorial >= ZO_Constants::TUTORIAL_DONE) {  // until then, its finger leads
        const bool goesOn = FindNext();
        dialog.secondOption = dialog.isSecondWanted = true;
        dialog.secondButtonTitle = goesOn ? "Event/str_NextGift" : "Event/str_ToTheFight";
        dialog.timeMessage = "Notice/str_CloseRewardItem";
        dialog.onSecondAction = goesOn ? TakeNext : [] { ZO_DialogManager::Instance()->CloseAllPopUp(); };
    }
    PopupRewardItem::Show(std::move(dialog));
}

const GiftPlace* GiftPlace::FindNext() {
    // The order of Turn decides: if both mailbox and missions have a gift, the mailbox comes
    // first.
    const auto next =
        std::ranges::find_if(_places, [](const GiftPlace* place) { return place->_hasGift(place->FindPage()); });
    return next == _places.end() ? nullptr : *next;
}

void GiftPlace::TakeNext() {
    // Looked up again at the tap, as things may have changed since the popup was shown.
    const GiftPlace* next = FindNext();
    if (ZO_Coroutine* host = ZO_Coroutine::Instance(); next && host) IETake(*host, *next);
}

Routine GiftPlace::IETake(Component& /*host*/, const GiftPlace& place) {
    constexpr double kPatience = 10;  // for the page before this one, which is paid when it has closed
    const double end = Time::real + kPatience;
    // Noted before anything opens: a page already open is kept and gets no pause, while any other
    // opens after all popups are closed.
    const bool wasOpen = place.FindPage();
    if (!wasOpen) {
        ZO_DialogManager::Instance()->CloseAllPopUp();
        place._open();
    }
    co_await Until([&place, end] { return place.IsReady() || Time::real > end; });
    if (!wasOpen) co_await UnscaledSeconds(0.3f);  // for a look at where it comes from
    // Tested again, because the wait also ends when time runs out, and the player may leave during
    // the pause.
    if (place.IsReady()) place.FindPage()->TakeGift();
}

IGiftPage* GiftPlace::FindPage() const {
    return dynamic_cast<IGiftPage*>(ZO_DialogManager::Instance()->GetController(_page));
}

// The player may have gone elsewhere.
bool GiftPlace::IsReady() const {
    const auto& open = ZO_DialogManager::Instance()->OpenNames();
    return !open.empty() && open.back() == _page && FindPage() && !GameHost::isCovered() &&
           ZO_DialogManager::CanShow("PopupRewardItem");
}
