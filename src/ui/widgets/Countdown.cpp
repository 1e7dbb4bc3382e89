/*
 * Works out the time left from the server's clock in each update, and rewrites the label only when
 * the whole second changes. The end moment is set only while the countdown runs.
 */
#include "ui/widgets/Countdown.h"

#include "engine/text/Localisation.h"
#include "gamedata/ServerClock.h"

void Countdown::Start(Ticks end, std::function<void()> onEnd) {
    _end = end;
    _onEnd = std::move(onEnd);
    // Matches no time left, which is never below 0, so the label is surely written.
    _shownSeconds = -1;
    ShowTimeLeft();
}

void Countdown::Stop() {
    _end.reset();
    _onEnd = nullptr;
}

std::string Countdown::Write(int64_t seconds) {
    const int64_t minutes = seconds / 60;
    const int64_t hours = minutes / 60;
    // From a day on, minutes are dropped: 190800 seconds give 2 days and 5 hours.
    if (hours >= 24)
        return Format("{0}{1} {2}{3}", hours / 24, Localisation::Translate("Etc/str_TimeDay"), hours % 24,
                      Localisation::Translate("Etc/str_TimeHour"));
    if (hours > 0) return Format("{0}:{1:00}:{2:00}", hours, minutes % 60, seconds % 60);
    return Format("{0:00}:{1:00}", minutes, seconds % 60);
}

void Countdown::OnUpdate() {
    if (!_end) return;
    ShowTimeLeft();
    if (_shownSeconds > 0) return;
    // Both the end and the callback are cleared before the call, so that onEnd may call Start
    // again without its new values being lost.
    _end.reset();
    if (const auto onEnd = std::exchange(_onEnd, nullptr)) onEnd();
}

void Countdown::ShowTimeLeft() {
    // Rounded up, so that 00:00 means that the moment has come.
    const int64_t seconds = std::max<int64_t>(0, (*_end - ServerClock::Now() + kTicksPerSecond - 1) / kTicksPerSecond);
    if (std::exchange(_shownSeconds, seconds) == seconds) return;
    GetObject().FindInChildren<Text>()->text =
        sentence.empty() ? Write(seconds) : Localisation::Translate(sentence, Write(seconds));
}
