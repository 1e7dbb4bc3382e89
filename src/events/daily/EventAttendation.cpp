/*
 * Draws a stamp calendar and takes the stamp that is due. UpdateData asks StampCard for a fresh
 * snapshot and pushes it into one cell per day; cells are made from a template when first needed
 * and reused afterwards. A tap on a cell reaches the page through onClickItem, whichever day it
 * was: the page attends, reports the change, drops the stamp on the newest cell and shows the gift
 * a little later. The rules of attending stay in StampCard.
 */
#include "events/daily/EventAttendation.h"

#include "engine/routines/Tween.h"
#include "engine/templates/Template.h"
#include "engine/text/Localisation.h"
#include "events/hub/EventRewards.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "ui/widgets/ButtonItemInfo.h"
#include "ui/widgets/ItemLooks.h"
#include "ui/widgets/RewardCell.h"

static constexpr float kStampFallSeconds = 0.2f;

// After the item's own listener, which thus sees the day as it was before the tap.
void EventAttendationListItem::OnStart() {
    GetObject().Get<ButtonItemInfo>().clicked.Add(this, &EventAttendationListItem::OnClickItem);
}

// `day` counts from 1 and must not exceed the number of rewards, as it indexes them directly.
void EventAttendationListItem::UpdateData(const StampCard& card, int day) {
    const data_RewardInfo& reward = card.rewards[day - 1];
    // With 3 stamps and canAttend set, days 1 to 3 are stamped and day 4 is due; without canAttend
    // no day is due.
    const bool isStamped = day <= card.stamps, isDue = card.canAttend && day == card.stamps + 1;
    const auto* monster = reward.rewardType == ItemType::Monster ? data_MonsterInfo::Find(reward.rewardSubId) : nullptr;
    const bool showsFigure = monster && _figure;
    const bool isGreat = monster || day % 7 == 0;

    const char* plate = isGreat && !isStamped ? "StampDay_Great" : "StampDay";
    // The due plate wins over the great one, and a great day falls back to the plain plate once
    // stamped.
    _plate->sprite = isDue ? "StampDay_Due" : plate;
    // Only the large cell has room.
    _textDay->text = _textName ? Localisation::Translate("Popup/str_DayCount", day) : std::to_string(day);
    _icon->sprite = showsFigure ? "" : RewardCell::PictureOf(reward);
    _textAmount->text = showsFigure ? "" : RewardCell::AmountOf(reward);
    _icon->colour.a = isStamped ? 0.35f : 1;
    _textAmount->colour.a = isStamped ? 0.5f : 1;
    if (_textName) _textName->text = RewardCell::NameOf(reward);
    if (_figure) ShowInLarge(reward, monster, isStamped);
    _glow->SetActive(isDue);
    _stamp->SetActive(isStamped);
    _stamp->SetScale(1);
    // With None the tap is left to the stamp; the item's type returns once nothing can be taken.
    GetObject().Get<ButtonItemInfo>().SetItemType(card.canAttend ? ItemType::None : reward.rewardType);
}

void EventAttendationListItem::ShowInLarge(const data_RewardInfo& reward, const data_MonsterInfo* monster,
                                           bool isStamped) {
    // Replaces the whole colour, so the alpha has to be set after it.
    _light->colour = monster ? Colour::Hex(0xffd75e) : ItemLooks::LightOf(reward.rewardType);
    _light->colour.a = isStamped ? 0.3f : 1;
    _rating->sprite = monster ? ItemLooks::GetRatingImageName(monster->rating) : "";
    _figure->GetObject().SetActive(monster != nullptr);
    if (monster) _figure->UpdateData(true, monster->monsterRes);
}

void EventAttendationListItem::DropStamp() {
    _stamp->SetScale(2);
    Tween::Scale(*_stamp, {1, 1}, kStampFallSeconds).With(Ease::InQuad).Unscaled();
}

void EventAttendation::UpdateData() {
    const StampCard card = StampCard::Of(EventType());
    const int days = int(card.rewards.size());
    // Runs past the last day to hide cells left from a longer calendar: with 7 days and 30 cells,
    // days 8 to 30 are switched off and get no data.
    for (int day = 1; day <= std::max(days, int(_grid->Children().size())); ++day) {
        CellOf(day).GetObject().SetActive(day <= days);
        if (day <= days) CellOf(day).UpdateData(card, day);
    }
    if (const ZO_ClientEventData* event = FindEvent())
        _banner->SetDaysLeft(event->eventData, std::max(0, event->eventData.deleteDay));
    else
        _banner->SetNote(Format("{0} / {1}", card.stamps, days));
}

EventAttendationListItem& EventAttendation::CellOf(int day) {
    while (int(_grid->Children().size()) < day) {
        Object& cell = Template::Get(cellTemplate).Make(_grid.Get());
        // The new cell is already counted here, so the first one is named day1.
        cell.name = "day" + std::to_string(_grid->Children().size());
        cell.Get<EventAttendationListItem>().onClickItem = [this] { OnClickItem(); };
    }
    return _grid->Children()[day - 1]->Get<EventAttendationListItem>();
}

void EventAttendation::OnClickItem() {
    const std::optional<data_RewardInfo> reward = StampCard::Attend(EventType());
    if (!reward) return;
    OnChanged();
    // The card is read again, so its count includes the new stamp and points at the day just
    // taken. The drop has to follow the redraw, which sets the stamp's scale back to 1.
    CellOf(StampCard::Of(EventType()).stamps).DropStamp();
    if (reward->rewardType == ItemType::None) return;
    // The stamp is seen to land before the dialog covers it.
    ZO_Coroutine::WaitTime(
        [reward, title = rewardTitle] { EventRewards::ShowGift({*reward}, Localisation::Translate(title)); },
        2 * kStampFallSeconds);
}
