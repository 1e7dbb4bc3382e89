#pragma once
#include "foundation/app/SceneController.h"
#include "foundation/utils/Singletons.h"
#include "settings/SystemOption.h"

class ChatManager;
class ZO_GuideMissionController;
class ZO_TutorialController;

// The application's own controller: it lives through all scenes. A source file for each topic.
class GameController : public Singleton<GameController> {
    COMPONENT(GameController, Singleton<GameController>)

public:
    SceneController* sceneController = nullptr;
    SystemOption systemOption;
    bool safeMode = false;  // the power-saving screen is on
    bool showLoginTool = false, showConsole = false;

    // ---- at sign-in: reads what the backend has decided for all players, then sets the clock by the backend's

    void TitleDataRefresh();
    // Without an answer the player is told so, and comes back to the title.
    void GetServerTime(std::function<void()> callback = {});

    // ---- what is done again and again (GameController_Timers.cpp): from the first entry into the game scene until the
    // player signs out, through all scenes. It counts game time, and stands still when that does.

    void OnFirstEnter();
    bool isLoaded() const { return _isLoaded; }  // somebody has entered play since the app began
    void ChekcGameEvent();                       // looks at the live events now, then at every full hour
    void StartCheckEvent();                      // the same, and keeps the total of all players up to date
    void DoLogOut();

    // ---- what leads the player: GamePlayController makes each when it is due, and it is kept until sign-out
    std::shared_ptr<ZO_TutorialController> tutorialController;
    std::shared_ptr<ZO_GuideMissionController> guideMissionController;

    // ---- the chat (GameController_Chat.cpp). A game that was started in another scene has none; these do nothing
    // then.
    Ref<ChatManager> chatManager;
    void LoadChatManager();
    void SetPositionChatBox(bool isHide) const;  // hides or shows it
    bool CloseChatBox() const;                   // whether it was open
    bool IsChatBoxOpen() const;
    void SubscribeChatChannel(const std::string& channelId) const;  // a test title stays in its own channel
    void SendNotice(const std::string& msg) const;                  // for this player's eyes only
    void UpdateUserProfile() const;                                 // the player has a new name
    void ConnectChat() const;                                       // unless it is
    void LogoutChat() const;

    // ---- the app (GameController_App.cpp)

    INNER_ENUM(AdminType, KICKALL, MEGAPHONE, GAMECONTENT)
    // A command of the operators; a new one takes the place of one that waits. KICKALL comes after so many minutes,
    // and in a side mode once the run is over.
    void AdminCall(AdminType adminType, int arg1);
    // The back key: closes what is on top, else asks whether to leave.
    void OnClickEsc();
    static void SpareGreeting();  // for scripts: today, no page of stamps comes by itself
    void SetPaused(bool paused) { Time::scale = paused ? 0 : 1; }  // game time stands still; screens go on

    // ---- the line (GameController_Network.cpp)

    // Whether the device has a network at all; if not, the player is told.
    static bool PingTest(std::function<void()> onTold = {});
    static void OnDisconnected(std::function<void()> onTold = {});
    // Whether the backend answers.
    Routine IEPing(std::function<void(bool)> syncResult);
    // Empty writes after a purchase: one for whoever waits, else as many as are left of four.
    static void DoPurchaseUpdate(int tryCount, std::function<void(bool)> action = {});

    void OnWake() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnPause(bool paused) override;
    void OnQuit() override;
    // On the device, and at the backend if the login is valid; if not, nobody is answered.
    static void SaveEverything(std::function<void(bool success)> done);
    // The window is closing: saves as the back key would, without a question. Frames go on until it is ready.
    void PrepareForEnd();
    bool IsReadyForEnd() const;

private:
    using Flow = Routine (GameController::*)();
    enum Timer { kGameEvent, kFlushEvent, kHour, kLoginTracker, kNewDay, kFirstEnter, kSnapshot, kReturn, kTimers };

    void OnLevelLoad(std::string scene);
    void OnGetServerTimeFail();

    void Restart(Timer timer, Flow flow);
    Routine IECheckGameEvent();
    void CheckEventsOfToday();
    void ReadGameContents(bool isForced);  // else only yesterday's
    static void TellNews();
    Routine IEFlushEventData();
    Routine IERoutine_Hour();
    Routine IEUpdateLoginTracker();
    void KeepClockRight();
    void FollowClock(Ticks answer);
    Routine IEWaitNewDay();
    Routine IEFirstEnter();
    Routine IEReturn();
    void SaveFirstEnterPlayerData();
    Routine IESendSnapshot();
    static void ShowPopupEventAttendDay30();

    static void SaveForOtherDevices();
    bool CloseWhatIsOnTop() const;
    void ClearScene();
    void DoSaveAndQuit();
    Routine IELeaveWithAll(int minutes);
    Routine IEDelayEvent(float seconds, std::function<void()> action);

    Routine _timers[kTimers];
    Routine _IEAdminCall;
    bool _isLoaded = false, _isSavingForEnd = false, _isFocused = true;
    Ticks _focusOutTime = 0;  // of the pause that goes on
    Ticks _unpaidBreaks = 0;  // how long those were that were too short to be paid alone
};
