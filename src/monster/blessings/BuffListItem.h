/*
 * Declares a card that shows one blessing and leaves the granting of it to its owner through
 * OnActive. The public UpdateData has to come first, as it sets the row that the private one and
 * the click handlers read.
 */
#pragma once
#include "engine/routines/Routine.h"
#include "monster/blessings/ZO_BuffPurchaseController.h"
#include "records/Calendar.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/RedDot.h"
#include "ui/widgets/UIMonsterPlayer.h"

// The card of one blessing: the time that it has left, and the two ways to get more.
class BuffListItem : public Component {
    COMPONENT(BuffListItem, Component)

public:
    static constexpr Ticks kBetweenVideos = 10 * kTicksPerMinute;  // of one blessing
    using OnActive = std::function<bool(int buffId, ZO_BuffPurchaseController::PaidBy)>;

    Part<Image> _icon;
    Part<UIMonsterPlayer> _patron;
    Part<Object> _goActive, _goTime;
    Part<Text> _textTitle, _textDesc, _textTime;
    Part<PriceButton> _buttonDia;
    Part<RedDot> _dotFree;
    Part<Button> _buttonAd;
    Part<Spark> _spark;
    FIELDS(_icon, _patron, _goActive, _goTime, _textTitle, _textDesc, _textTime, _buttonDia, _dotFree, _buttonAd,
           _spark)
    HANDLERS(OnClickActive_ByDia, OnClickActive_ByAd)

    void UpdateData(int buffId, OnActive onActiveCallvack);

private:
    Routine IEUpdate();
    // Redraws what changes with time or purchases; it reads _buffInfo without a check, so the card
    // must be bound.
    void UpdateData();
    // Zero or less means that the next video may be watched now.
    Ticks GetRemainTimeToShow() const;
    void OnClickActive_ByDia();
    void OnClickActive_ByAd();
    void OnShowRewardedAdCompleted(bool shown);
    void Activate(ZO_BuffPurchaseController::PaidBy paidBy);

    // Points to a row of the game's tables, which the card does not own; null until it is bound to
    // a known id.
    const data_SoulBuffInfo* _buffInfo = nullptr;
    OnActive _onActiveCallvack;
    Routine _IEUpdate;
};
