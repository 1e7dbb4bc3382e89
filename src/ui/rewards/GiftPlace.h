#pragma once
#include "engine/routines/Routine.h"
#include "ui/rewards/PopupRewardItem.h"

// The page of a GiftPlace.
class IGiftPage {
public:
    virtual ~IGiftPage() = default;
    virtual void TakeGift() = 0;  // as its button for taking all does
};

// Where gifts wait for the player. The reward of one leads on to the next, on the same page or on another, so that a
// morning's gifts take a tap each. A page names its place, and shows what it gives by ShowReward:
//
//     static const GiftPlace kMailbox(GiftPlace::Mailbox, "PopupMailList", HasMail, PopupMailList::Open);
class GiftPlace {
public:
    enum Turn { Events, Mailbox, Missions, Passes, Meals, kTurns };  // a meal ends in a notice, which leads nowhere
    using HasGift = bool (*)(bool isOpen);  // an open page knows what was taken there and is not paid yet

    GiftPlace(Turn turn, const char* page, HasGift hasGift, void (*open)());
    GiftPlace(const GiftPlace&) = delete;

    // A second button takes the next gift, or leads back to the fight when none waits.
    static void ShowReward(PopupRewardItem::PopupData dialog);

private:
    static const GiftPlace* FindNext();
    static void TakeNext();
    static Routine IETake(Component& host, const GiftPlace& place);
    IGiftPage* FindPage() const;
    bool IsReady() const;

    static inline std::array<const GiftPlace*, kTurns> _places{};

    const char* _page;
    HasGift _hasGift;
    void (*_open)();
};
