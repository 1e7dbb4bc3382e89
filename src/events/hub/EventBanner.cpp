#include "events/hub/EventBanner.h"

#include "engine/text/Localisation.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/utils/DeviceClock.h"

void EventBanner::Show(const std::string& titleAlias) {
    _textTitle->text = Localisation::Translate(titleAlias);
    if (_imageTitle) _imageTitle->sprite = Localisation::Translate(pictureAlias);
    SetNote("");
}

void EventBanner::SetNote(std::string note) {
    _note->SetActive(!note.empty());
    _textNote->text = std::move(note);
}

void EventBanner::ShowRule(const std::string& alias) { _textRule->text = Localisation::Translate(alias); }

void EventBanner::SetDaysLeft(const ZO_EventData& event, int graceDays) { SetNote(DaysLeftText(event, graceDays)); }

// Events end at midnight in Greenwich, which is in the afternoon in America, and in the morning in Japan. Some never
// do, and nobody shall buy in a hurry what they sell.
std::string EventBanner::DaysLeftText(const ZO_EventData& event, int graceDays, const char* days, const char* lastDay) {
    constexpr int kForGood = 10'000;
    const int left = ZO_EventManager::DaysLeft(event, graceDays);
    if (left > kForGood) return "";
    if (left != 1) return left < 1 ? "" : Localisation::Translate(days, left);
    const Calendar end = DeviceClock::LocalTime(FromIsoText(event.eDate).value_or(0) + graceDays * kTicksPerDay);
    return Localisation::Translate(lastDay, Format("{0:00}:{1:00}", end.hour, end.minute));
}
