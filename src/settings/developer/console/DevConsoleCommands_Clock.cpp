/*
 * Moves the game's clock, shows it, and sets the times and counters that depend on it. The three
 * Add commands differ only in the unit they pass to ShiftGameClock, which changes the shared
 * ServerClock::shift and then has the events checked against the new time.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/scene/Time.h"
#include "engine/text/Format.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "settings/developer/console/DevConsoleCommands.h"
#include "ui/dialogs/PopupInstanceToast.h"

// The game's clock alone: shop limits, mail dates and boss boards follow the service's.
static void ShiftGameClock(int count, Ticks unit) {
    // The limit holds for the whole shift, not for one step. With the clock already 3000 days
    // ahead, AddDay takes -6650 to 650. The check comes before the multiplication, which keeps the
    // product small as well.
    constexpr Ticks kFarthest = 3650 * kTicksPerDay;
    CommandTable::RequireWithin(count, (-kFarthest - ServerClock::shift) / unit,
                                (kFarthest - ServerClock::shift) / unit, "the step");
    ServerClock::shift += count * unit;
    // On the same day the title data is not read again, and nobody would be called back.
    const auto checkEvents = [] { GameController::Instance().StartCheckEvent(); };
    checkEvents();
    ZO_GamePlay::CheckGameContents(false, checkEvents);
}

static void TellTime(const Calendar& at) {
    PopupInstanceToast::Show({.msg = "현재시간은 = " + at.Text() + "  입니다."});
}

void DevConsoleCommands::AddClock(CommandTable& table) {
    table.Add("AddMin", "min", "Moves the game's clock", [](int min) { ShiftGameClock(min, kTicksPerMinute); });
    table.Add("AddHour", "hour", "Moves the game's clock", [](int hour) { ShiftGameClock(hour, kTicksPerHour); });
    table.Add("AddDay", "day", "Moves the game's clock", [](int day) { ShiftGameClock(day, kTicksPerDay); });
    table.Add("TimeNow", "", "Shows the server's time", [] { TellTime(ServerClock::Today()); });
    table.Add("LocalTime", "", "Shows the player's time", [] { TellTime(ServerClock::LocalDateTime()); });
    table.Add("week", "[n]", "Prints the server's time and week", [] {
        const Calendar now = ServerClock::Today();
        CommandTable::Print(Format("현재 태평양 시각 : {0}({1}째 주) - 한국시간 +9", now.Text(), now.isoWeek));
    });
    // A scale that is not finite has already been refused when the word was read, so the two
    // comparisons are enough here.
    table.Add("TimeScale", "scale", "Sets the speed of the game", [](double scale) {
        Require(scale >= 0 && scale <= 100, "the scale goes from 0 to 100");
        Time::scale = float(scale);
    });
    // Stores a time one day before now as the mailbox's last one.
    table.Add("SaveTime", "[n]", "Makes the mailbox a day old",
              [] { SystemOption::SaveTime("MailBox", ServerClock::Now() - kTicksPerDay); });
    // The word in brackets is accepted but not read: the time that is reset is that of "SaveData",
    // whatever is typed.
    table.Add("ResetTime", "[id]", "Allows saving by hand at once", [] { SystemOption::SaveTime("SaveData", 0); });
    table.Add("ReloadScene", "n", "Sets the kills counted towards the next reload", [](int n) {
        RequireWithin(n, 0, 1'000'000, "the count");
        ZO_GamePlay::gamePlayCache.monsterKillCountForReload = n;
    });
}
