#include "events/hub/EventBanner.h"

#include "engine/text/Localisation.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/utils/DeviceClock.h"
#include "gamedata/ServerClock.h"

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

// Events end at midnight in Greenwich, which is in the afternoon in America, and in the morning in Japan. So a begun
// day counts as one only while there are more to come: the last two may be over by tomorrow's visit. Some events never
// end, and nobody shall buy in a hurry what they sell.
std::string EventBanner::DaysLeftText(const ZO_EventData& event, int graceDays, const char* days, const char* lastDay) {
    constexpr int kForGood = 10'000;
    const int left = ZO_EventManager::DaysLeft(event, graceDays);
    if (left < 1 || left > kForGood) return "";
    if (left > 2) return Localisation::Translate(days, left);
    const Ticks end = FromIsoText(event.eDate).value_or(0) + graceDays * kTicksPerDay;
    if (left == 2)
        return Localisation::Translate("Popup/str_LeftTime", 1,
                                       (end - ServerClock::Now()) % kTicksPerDay / kTicksPerHour);
    const Calendar hour = DeviceClock::LocalTime(end);
    return Localisation::Translate(lastDay, Format("{0:00}:{1:00}", hour.hour, hour.minute));
}
