#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/Scenes.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/DayBook.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"
#include "services/Services.h"
#include "ui/ZO_DialogManager.h"

void GameController::Restart(Timer timer, Flow flow) { _timers[timer].Restart((this->*flow)()); }

void GameController::OnFirstEnter() {
    _isLoaded = true;
    ZO_EventManager::CheckEvent();  // what the first waves drop, and what a quick player opens, belongs to the events
    StartCheckEvent();
    Restart(kHour, &GameController::IERoutine_Hour);
    Restart(kLoginTracker, &GameController::IEUpdateLoginTracker);
    Restart(kNewDay, &GameController::IEWaitNewDay);
    Restart(kFirstEnter, &GameController::IEFirstEnter);
    if (ZO_PlayerData::userAccountInfo) ConnectChat();
}

void GameController::ChekcGameEvent() { Restart(kGameEvent, &GameController::IECheckGameEvent); }

void GameController::StartCheckEvent() {
    ChekcGameEvent();
    Restart(kFlushEvent, &GameController::IEFlushEventData);
}

void GameController::DoLogOut() {
    for (Routine& timer : _timers) timer.Stop();
    SetPositionChatBox(true);
    LogoutChat();
    tutorialController.reset();
    guideMissionController.reset();
    _unpaidBreaks = 0;
    if (std::exchange(safeMode, false)) {
        SystemOption::RestoreVolumes();
        systemOption.SetupPFS();
    }
}

// By the clock: game time falls behind it, and stands still while the game is out of sight. Events turn with the
// service's hours, meals with the player's own, which begin half an hour later in India.
Routine GameController::IECheckGameEvent() {
    co_await Seconds(1.5f);
    while (true) {
        CheckEventsOfToday();
        const auto untilHour = [](Ticks clock) { return kTicksPerHour - clock % kTicksPerHour; };
        const Ticks now = ServerClock::Now(), there = now + ServerClock::MinutesAhead() * kTicksPerMinute;
        co_await RealSeconds(float(std::min(untilHour(now), untilHour(there)) / kTicksPerSecond + 1));
    }
}

// Events that follow each other at midnight would seem to have ended by yesterday's title data.
void GameController::CheckEventsOfToday() {
    const Ticks read = SystemOption::GetSaveTime(GlobalStrings::TITLE_GAME_CONTENTS);
    if (read != 0 && read / kTicksPerDay != ServerClock::Now() / kTicksPerDay) return ReadGameContents(false);
    ZO_EventManager::CheckEvent();
    ZO_DialogManager::Instance()->TellOfTurn(ZO_Dialog::Turn::Events);
}

void GameController::ReadGameContents(bool isForced) {
    ZO_GamePlay::CheckGameContents(isForced, [this] {
        ZO_EventManager::Reset();
        TellNews();  // with the phrase of the day: short visits never last until the next full hour of play
        StartCheckEvent();
    });
}

void GameController::TellNews() {
    ZO_GameData::GetTitleNews([] { CanvasHub::RaiseGameplayEvent(GameplayEventType::HandleMegaPhone); });
}

Routine GameController::IEFlushEventData() {
    while (true) {
        ZO_EventManager::FlushData();
        co_await Seconds(5);
    }
}

Routine GameController::IERoutine_Hour() {
    for (int wait = 5;; wait = 3600) {
        co_await Seconds(float(wait));
        CanvasHub::RaiseGameplayEvent(GameplayEventType::HandleMegaPhone);
        ZO_GameData::CheckTimeSubscribe();
        systemOption.SetupPushMessage();
    }
}

Routine GameController::IEUpdateLoginTracker() {
    while (true) {
        co_await Seconds(20);
        const GameScenes scene = SceneController::NowScene();
        if (scene < GameScenes::scGame || scene > GameScenes::scTribe) continue;
        // A laptop that wakes up has no line for a moment, and a short visit may end before the next look at the day.
        if (ZO_PlayerData::loginTrackerState == LoginTrackerState::Valid) {
            ZO_GamePlay::CheckMailData();
            ReadGameContents(false);
            KeepClockRight();
        }
        ZO_PlayerData::UpdateLoginTracker(false);
    }
}

// A machine may learn what time it is only after the game has started, and some games are never closed: with each sleep
// of a laptop, the two clocks come apart by a second or so.
void GameController::KeepClockRight() {
    const auto compare = [this, asked = ServerClock::Now()](Ticks answer) {
        constexpr Ticks kMuch = 10 * kTicksPerMinute, kOnTheWay = 5 * kTicksPerSecond;
        const Ticks right = answer + ServerClock::shift, shown = ServerClock::Now();
        if (right >= asked && right <= shown + kOnTheWay) return;
        if (shown - asked > kTicksPerMinute) return;  // the machine has slept before the answer
        if (std::abs(right - shown) < kMuch) return FollowClock(answer);
        ZO_PlayerData::gamePlayData.gameSaveTime += right - shown;
        DayBook::PutClockRight(answer);
        // A clock that was behind has paid for a part of it: the rest follows now. A new player has none to be paid
        // for, unless the clock falls behind later: that of a virtual machine stands still while the real one sleeps.
        const Ticks last = ZO_PlayerData::LastVisit(), paidUntil = std::max(shown, last);
        const bool isNew = last == 0 && Ticks(ZO_PlayerData::gamePlayData.gameTime) * kTicksPerSecond < kMuch;
        if (!isNew && last < shown + kMuch && paidUntil < right) {
            ZO_GamePlay::PayTimeAway(right - paidUntil);
            ZO_GamePlay::CheckOfflineReward();
        }
        // What was to be done again at a moment of the wrong clock is due now.
        ZO_GameData::eventBaseInfoList.clear();
        ZO_GameData::leaderboardController = {};
        ZO_GamePlay::nextAvatarUpdatetime = 0;
        ChekcGameEvent();
        Restart(kHour, &GameController::IERoutine_Hour);
        Restart(kFirstEnter, &GameController::IEFirstEnter);  // it may be another day
    };
    Services::Get().backend->GetTime(BackendBridge::ForThisLogin(compare), [](const BackendError&) {});
}

// A game that is a second ahead would ask too early for what midnight brings, and for the summon of a video.
void GameController::FollowClock(Ticks answer) {
    const Ticks right = answer + ServerClock::shift, shown = ServerClock::Now();
    if (right / kTicksPerDay < shown / kTicksPerDay) return;  // not back into a day that is over here
    ServerClock::Set(answer);
    // What was read before midnight, but noted after it, is yesterday's.
    const Ticks read = SystemOption::GetSaveTime(GlobalStrings::TITLE_GAME_CONTENTS);
    SystemOption::SaveTime(GlobalStrings::TITLE_GAME_CONTENTS, read + std::min<Ticks>(0, right - shown));
    ChekcGameEvent();
}

Routine GameController::IEWaitNewDay() {
    // Static, so that the condition below holds two numbers: with more, asking it would take memory in each frame.
    static constexpr auto presentDay = [] { return ServerClock::Now() / kTicksPerDay; };
    Ticks today = presentDay();
    while (true) {
        // Every three minutes, and at midnight itself: what is done in the new day must not count for the old one.
        const auto isDue = [=, next = Time::real + 180] {
            return SceneController::NowScene() >= GameScenes::scGame && (Time::real >= next || presentDay() != today);
        };
        co_await Until(isDue);
        if (const Ticks day = presentDay(); day != std::exchange(today, day)) {
            ZO_GamePlay::CheckTitleDataDayCount();
            ZO_GameData::CheckLimitedGoods();
            GamePlayHub::RaiseGameplayEvent(GameplayEventType::CheckNewDayEvent);  // icons and dots show the new day
        }
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::CheckAdReward);  // due an hour after the last advert
        ZO_GamePlay::CheckMailData();
        ReadGameContents(false);
    }
}

static bool IsBareStory() {
    return SceneController::NowScene() == GameScenes::scGame && ZO_DialogManager::Instance()->IsEmpty();
}

static constexpr const char* kUngreeted = "Ungreeted";

void GameController::SpareGreeting() { SystemOption::SaveTime(kUngreeted, ServerClock::Now()); }

// The stamps greet the player at each start until the day's one is taken, and never in the middle of the beginner's
// guide.
Routine GameController::IEFirstEnter() {
    const bool greets = ZO_PlayerData::gamePlayData.tutorial >= ZO_Constants::TUTORIAL_DONE &&
                        SystemOption::GetSaveTime(kUngreeted) / kTicksPerDay != ServerClock::Now() / kTicksPerDay;
    co_await Seconds(4);
    SaveFirstEnterPlayerData();
    if (!greets) co_return;

    // Midnight closes the page. With the stamp still waiting, it comes again for the new day.
    int day = 0;
    do {
        // A scene that ends just then takes the page along, unseen.
        for (Ref<ZO_DialogManager> scene; !scene;) {
            // Nor over the reward for the time away, or a screen that the player has opened meanwhile.
            while (!IsBareStory()) {
                co_await Until(IsBareStory);
                co_await Seconds(0.5f);  // one dialog may lead to the next
            }
            scene = ZO_DialogManager::Instance();
            day = ServerClock::Today().dayOfYear;
            ShowPopupEventAttendDay30();
            co_await Seconds(1);
        }
        co_await Until(IsBareStory);
        co_await Seconds(0.5f);  // what is still closing can't open
    } while (day != ServerClock::Today().dayOfYear && ZO_PlayerData::attendationData.lastMainAttendDay != day);
}

// Whoever has gone on at another device while this one slept was paid there, and what was paid here goes with this
// device's copy. A laptop that wakes up has no line for a moment; without any, the player is told all the same.
Routine GameController::IEReturn() {
    co_await Until([] { return !GameHost::isInSideMode(); });
    const auto isStillHere = std::make_shared<bool>(false);
    for (int tries = 5; tries > 0 && !*isStillHere; --tries) {
        ZO_PlayerData::UpdateLoginTracker(false, [=] { *isStillHere = true; });
        co_await RealSeconds(3);
    }
    ZO_GamePlay::CheckOfflineReward();
}

void GameController::ShowPopupEventAttendDay30() {
    constexpr int kAttendancePage = 3;
    if (ZO_PlayerData::attendationData.lastMainAttendDay != ServerClock::Today().dayOfYear)
        CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupEvent, kAttendancePage);
}

// Once a day: what the day begins with goes to the backend, a section at a time.
void GameController::SaveFirstEnterPlayerData() {
    if (Calendar(SystemOption::GetSaveTime("FirstEnter")).dayOfYear == ServerClock::Today().dayOfYear) return;
    ZO_PlayerData::StampSaveTime();
    SystemOption::SaveData("mon_gacha", ZO_PlayerData::GetGachaCount(GachaCategory::Monster));
    SystemOption::SaveData("clearStageId", ZO_PlayerData::gamePlayData.clearStageId);
    Restart(kSnapshot, &GameController::IESendSnapshot);
}

Routine GameController::IESendSnapshot() {
    co_await Seconds(10);
    SystemOption::SaveTime("FirstEnter", ServerClock::Now());
    for (const char* key : {"WT", "GamePlayData", "HunterData", "MonsterInventory", "WeaponInventory",
                            "ArtifactInventory", "MissionData", "BP", "Attendation", "BattleData", "Pet", "Lab"}) {
        ZO_Events::FirstEnterPlayerData(key);
        co_await Seconds(1.2f);
    }
}
