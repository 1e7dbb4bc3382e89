#include "backend/BackendLine.h"
#include "backend/GameHost.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_SocialAnalytics.h"
#include "services/Services.h"
#include "settings/AudioManager.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

namespace {

template <class Hub>
void ClearStage() {
    Hub::RaiseGameplayEvent(GameplayEventType::ClearStage);
}

// What the back key asks when nothing is open, and how a side mode is left.
struct Farewell {
    GameScenes scene;
    const char* question;
    void (*retreat)();
};
constexpr Farewell kFarewells[] = {
    {GameScenes::scLogin, "Notice/str_QuitApplication", nullptr},
    {GameScenes::scGame, "Notice/str_QuitApplicationScGame", nullptr},
    {GameScenes::scDungeon, "Notice/str_RetreatDuneon", ClearStage<DungeonHub>},
    {GameScenes::scWorldBoss, "Notice/str_RetreatWorldBoss", ClearStage<WorldBossHub>},
    {GameScenes::scTribe, "Notice/str_RetreatTribe", ClearStage<TribeHub>},
    {GameScenes::scAdventure, "Notice/str_RetreatAdventure", ClearStage<AdventureHub>},
    {GameScenes::scPvp, "Notice/str_RetreatPvp", ClearStage<PvpHub>},
};

const Farewell* FindFarewell() {
    const auto found = std::ranges::find(kFarewells, SceneController::NowScene(), &Farewell::scene);
    return found == std::end(kFarewells) ? nullptr : found;
}

// The title's dialogs are steps of the sign-in: the key does what their close button does, where they have one.
bool CloseDialogOfTitle() {
    const Object* top = ZO_DialogManager::Instance()->GetTop();
    std::vector<Button*> buttons;
    if (top) top->CollectInChildren(buttons);
    for (Button* button : buttons) {
        if (button->GetObject().name != "close" || !button->IsRunning()) continue;
        button->clicked.Raise();
        return true;
    }
    return false;
}

}  // namespace

void GameController::OnUpdate() {
    const Input& input = Platform::Get().input;
    if (input.WentDown(Key::Back)) OnClickEsc();
    if (std::exchange(_isFocused, input.focused) && !input.focused) SaveForOtherDevices();
}

// Whoever turns away may go on elsewhere, and a laptop that is then closed sends nothing more.
void GameController::SaveForOtherDevices() {
    const bool isPlaying = SceneController::NowScene() >= GameScenes::scGame;
    if (!isPlaying || ServerClock::Since(SystemOption::GetSaveTime("AutoSave")) < kTicksPerMinute) return;
    SystemOption::SaveTime("AutoSave", ServerClock::Now());
    ZO_PlayerData::reservePacket.gamePlayData = true;
    ZO_PlayerData::UpdatePlayerData();
}

bool GameController::CloseWhatIsOnTop() const {
    ZO_DialogManager& dialogs = *ZO_DialogManager::Instance();
    // A notice goes by itself: the player means what lies below it.
    if (Object* notice = dialogs.GetTop(); notice && notice->FindInChildren<PopupInstanceToast>()) dialogs.DoHide();
    if (const Ref<Object> top = dialogs.GetTop()) {
        if (ZO_Dialog* dialog = top->FindInChildren<ZO_Dialog>()) {
            if (dialog->StepBack()) return true;
            dialog->DoHide();
        }
        if (top && dialogs.GetTop() == top) dialogs.DoHide();  // some close themselves
        return true;
    }
    if (CloseChatBox()) return true;
    if (!ZO_GamePlay::showBattleReport) return GameHost::foldToolbar();
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::CloseBattleReport);
    return true;
}

void GameController::OnClickEsc() {
    if (GameHost::isCovered()) return;
    AudioManager::PlaySound(AudioManager::SoundName::UIButtonClick);
    if (SceneController::NowScene() == GameScenes::scLogin ? CloseDialogOfTitle() : CloseWhatIsOnTop()) return;
    const Farewell* farewell = FindFarewell();
    if (safeMode || !farewell) return;
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsAlias = farewell->question,
                      .onAcceptCallback = [this] { ClearScene(); },
                      .onDenyCallback = [] {}});
}

void GameController::ClearScene() {
    const Farewell* farewell = FindFarewell();
    if (!farewell) return;
    if (farewell->retreat) return farewell->retreat();
    if (farewell->scene == GameScenes::scLogin) return Platform::Get().Quit();
    PopupInstanceToast::Show("Notice/str_SaveDataAndQuit");
    DoSaveAndQuit();
}

// The game ends only once the backend has everything.
void GameController::DoSaveAndQuit() {
    SaveEverything([](bool success) {
        if (success) return Platform::Get().Quit();
        PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_UpdateFail"});
    });
}

void GameController::SaveEverything(std::function<void(bool success)> done) {
    ZO_PlayerData::SaveLocalData();
    if (!ZO_PlayerData::CheckLoginTracket()) return;
    SystemOption::SaveTime("SaveData", ServerClock::Now());
    if (!ZO_PlayerData::GetLocalWallet().Empty()) ZO_CloudScript::UpdateWT();
    ZO_PlayerData::reservePacket.Add({.showBusy = true, .gamePlayData = true, .hunterData = true, .mission = true});
    ZO_PlayerData::UpdatePlayerData(std::move(done));
}

// The server may have charged already for goods that only its answer adds to the player's sections. Those are
// uploaded only under a login that is confirmed.
static Routine IEAfterWalletAnswers(Component& /*host*/, std::function<void()> then) {
    if (ZO_PlayerData::loginTrackerState == LoginTrackerState::Unknown) ZO_PlayerData::UpdateLoginTracker(false);
    while (ZO_PlayerData::loginTrackerState == LoginTrackerState::Unknown) co_await Frames(1);
    BackendLine::Repeat();
    while (BackendLine::IsAsking()) co_await Frames(1);
    then();
}

void GameController::PrepareForEnd() {
    if (SceneController::NowScene() < GameScenes::scEmpty ||
        ZO_PlayerData::loginTrackerState == LoginTrackerState::None)
        return;
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::LeaveGamePlay);  // settles a win that is still celebrated
    const bool awaitsAnswer = BackendLine::AwaitsAnswer();
    ZO_DialogManager::Instance()->CloseForSceneChange();  // their screens commit what they have staged
    const LoginTrackerState login = ZO_PlayerData::loginTrackerState;
    // The line may have just come back, as after a laptop woke up.
    const bool isInDoubt = login == LoginTrackerState::Unknown && Services::Get().network.reachable;
    _isSavingForEnd = login == LoginTrackerState::Valid || isInDoubt;
    const auto saveLast = [this] { SaveEverything([this](bool) { _isSavingForEnd = false; }); };
    if (!awaitsAnswer && !isInDoubt) return saveLast();
    SaveEverything({});  // in case that the answer never comes
    IEAfterWalletAnswers(*this, saveLast);
}

bool GameController::IsReadyForEnd() const {
    const LoginTrackerState login = ZO_PlayerData::loginTrackerState;
    const bool isShutOut = login == LoginTrackerState::Kick || login == LoginTrackerState::MultiLogin;
    return isShutOut || (!_isSavingForEnd && ZO_PlayerData::GetLocalWallet().Empty());
}

void GameController::OnPause(bool paused) {
    Services::Get().chat->SetAppPaused(paused);
    ZO_SocialAnalytics::OnPauseChanged(paused);
    if (paused) {
        // Only who left a fight comes back to one.
        _focusOutTime = SceneController::NowScene() > GameScenes::scLogin ? ServerClock::Now() : 0;
        return;
    }
    const Ticks left = std::exchange(_focusOutTime, 0);
    if (!left) return;
    const Ticks away = ServerClock::Now() - left;
    if (away > 3 * kTicksPerHour)
        ReadGameContents(true);
    else if (away > kTicksPerMinute)
        ChekcGameEvent();  // its timer stood still, and would miss the full hours at which meals begin
    if (ZO_PlayerData::OwesTimeAway()) return;  // the sign-in pays soon, and for this time, too
    // Some laptops wake for a moment every few minutes, all night long: short breaks are paid together.
    _unpaidBreaks += away;
    if (_unpaidBreaks <= 10 * kTicksPerMinute) return;
    ZO_GamePlay::PayTimeAway(_unpaidBreaks);
    _unpaidBreaks %= kTicksPerMinute;  // whole minutes are paid
    Restart(kReturn, &GameController::IEReturn);
}

// The window was closed: what the device copy was about to write is written now.
void GameController::OnQuit() {
    if (!ZO_PlayerData::playerId.empty()) ZO_PlayerData::SaveLocalData();
}

Routine GameController::IELeaveWithAll(int minutes) {
    const Ticks due = ServerClock::Now() + minutes * kTicksPerMinute;
    co_await Seconds(float(minutes) * 60);
    co_await Until([] { return !GameHost::isInSideMode(); });
    // Game time stands still while a laptop sleeps, and the maintenance may be long over.
    if (ServerClock::Since(due) < 10 * kTicksPerMinute) Platform::Get().Quit();
}

Routine GameController::IEDelayEvent(float seconds, std::function<void()> action) {
    co_await Seconds(seconds);
    action();
}

void GameController::AdminCall(AdminType adminType, int arg1) {
    _IEAdminCall.Stop();
    // Everybody gets the command at once; not everybody should ask the backend at once.
    const float soon = Platform::Get().random.Float(0, 10);
    if (adminType == AdminType::KICKALL && !ZO_PlayerData::isGM) {
        _IEAdminCall = IELeaveWithAll(arg1);
    } else if (adminType == AdminType::MEGAPHONE) {
        _IEAdminCall = IEDelayEvent(soon, TellNews);
    } else if (adminType == AdminType::GAMECONTENT) {
        _IEAdminCall = IEDelayEvent(soon, [this] { ReadGameContents(true); });
    }
}
