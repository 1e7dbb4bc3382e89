/*
 * Carries a signed-in player into the game scene. The GenericLogin callback starts IELogin, which
 * runs IEReadPlayer to the end, then deals with maintenance, updates, the story and a missing name
 * before it asks for the scene. Each read sends a request and sleeps until the result bus
 * announces its method, so order and tags must match. Failures while _isReading is set go to Fail,
 * which ends the login and leads back to the title; a ban or an undecided deletion offers another
 * login instead.
 */
#include "backend/BackendAuthentication.h"
#include "backend/GameHost.h"
#include "backend/SavedSections.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "backend/login/AccountCheckManager.h"
#include "backend/login/LoginController.h"
#include "backend/login/PanelIntro.h"
#include "backend/login/PopupChangeNickName.h"
#include "community/news/PopupTitleNewsToast.h"
#include "engine/scene/Object.h"
#include "engine/text/Localisation.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/app/LoadingStateController.h"
#include "foundation/utils/LocalCode.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/GlobalStrings.h"
#include "services/Services.h"
#include "settings/developer/DevelopmentController.h"
#include "ui/dialogs/PopupToast.h"

using LoadingEvent = LoadingStateController::LoadingEventType;

// ---- from the sign-in into the game

Routine LoginController::IEReadPlayer(Component&, OnGoodMorning onGoodMorning) {
    using enum BackendApiMethods;
    const auto tell = LoadingStateController::RaiseLoadingEvent;
    ZO_PlayerData::TakeOverLocalData();
    // Only a new account has this extra step. The two pauses, 3.4 seconds together, let both
    // messages be read before the request goes out.
    if (ZO_PlayerData::isNewlyCreated) {
        tell(LoadingEvent::CreateNewHunter);
        co_await Seconds(1.2f);
        tell(LoadingEvent::TrainingHunter);
        co_await Seconds(2.2f);
        ZO_CloudScript::NewlyCreated();
        co_await BackendBridge::Announced(NewlyCreated);
    }
    ZO_PlayerData::CheckDevice(ZO_PlayerData::isNewlyCreated);
    co_await BackendBridge::Announced(CheckDevice);

    // The callback gets the reply itself, or null, while the bus only says that the step is over.
    ZO_CloudScript::GoodMorning(onGoodMorning);
    co_await BackendBridge::Announced(GoodMorning);
    ZO_CloudScript::HandInBossScores();

    tell(LoadingEvent::GetNews);
    GameController::Instance().TitleDataRefresh();
    co_await BackendBridge::Announced(GetTitleData_General);

    tell(LoadingEvent::GetUserData_Play);
    // The progress once more: until this login was the only one, another device may have played on.
    GlobalStrings::Names keys = GlobalStrings::InitPlayer_1_Keys;
    // The key is added to a copy, so the shared list stays as it is for the next login.
    keys.push_back(GlobalStrings::PLAYER_DATA_GAME_PLAY);
    // The last argument is the name under which the answer is announced. It has to be the one
    // awaited below, or the routine would sleep for ever.
    ZO_PlayerData::GetPlayerData(keys, GetPlayerDataTotal1);
    co_await BackendBridge::Announced(GetPlayerDataTotal1);

    tell(LoadingEvent::GetUserData_Event);
    GlobalStrings::Names others;
    // Whatever the first read has asked for is left out, the progress included, so nothing is read
    // twice. A new saved section is picked up here without being listed by hand.
    EachSavedSection([&](const auto& section) {
        if (!std::ranges::count(keys, section.key)) others.push_back(section.key);
    });
    ZO_PlayerData::GetPlayerData(others, GetPlayerDataTotal2);
    co_await BackendBridge::Announced(GetPlayerDataTotal2);

    tell(LoadingEvent::GetAccouontInfo);
    // These work on the player's data as a whole, so they wait until both halves have arrived.
    ZO_PlayerData::Thrmq();
    ZO_PlayerData::CheckValidation();
    ZO_PlayerData::GetUserAccountInfo();
    ZO_EventManager::Reset();
    ZO_GameData::CheckSoulBuff();
    co_await BackendBridge::Announced(GetAccountInfo);
}

Routine LoginController::IELogin() {
    // From here on HandleCallbackError treats a general error as the end of the login.
    _isReading = true;
    ZO_Analytics::SetUserProperty(ZO_Analytics::event_user_id, ZO_PlayerData::playerId);
    ZO_Analytics::LogEvent(ZO_Analytics::event_player_login);
    // ShowIntro returns at once, so the story is told while the reads go on behind it.
    if (ZO_PlayerData::isNewlyCreated) ShowIntro();
    const Routine reading = IEReadPlayer(*this, [me = Ref<LoginController>(this)](const ZO_Result_GoodMorning* reply) {
        if (!me) return;
        // The reply is copied because CheckMainTenance asks for it long after this callback. Null
        // means that the step has failed.
        if (reply)
            me->resultGoodMorning = *reply;
        else
            me->Fail();
    });
    co_await Ended(reading);

    LoadingStateController::RaiseLoadingEvent(LoadingEvent::GetLeaderboardAroundPlayer);
    const bool needAppUpdate = AuthController::NeedAppUpdate(false);
    const std::string stage = ZO_PlayerData::GetStatisticsKey_Stage();
    // Without a score no rank is asked for, and then nothing may be awaited either: no
    // announcement would come.
    if (ZO_PlayerData::GetStatistics(stage) != 0) {
        ZO_GameData::GetLeaderboardForMyRank(stage, {});
        co_await BackendBridge::Announced(BackendApiMethods::GetMyPlayerRank);
    }

    _isReading = false;
    ZO_Events::PlayerLogin("OpenHatch");
    LoadingStateController::RaiseLoadingEvent(LoadingEvent::OpenHatch);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveLoadingBusy);
    _goLoadingBar->SetActive(false);

    // Operators play on; everybody else may look again whether the game has opened. A newcomer hears the story first.
    if (CheckMainTenance() || needAppUpdate) {
        // Asked for before the story ends, so the answer has time to arrive meanwhile.
        GetWhiteList();
        co_await Until([this] { return !_waitForIntro; });
        if (CheckMainTenance()) ShowMaintenance();
        if (needAppUpdate) AuthController::NeedAppUpdate(true);
        // Looks once a second whether the white list has named the player an operator. At 0, 1 and
        // 2 it just waits; at 3 the panel opens, once, and the loop goes on, so a late answer
        // still lets an operator in. Everybody else leaves by the panel's reload.
        for (int seconds = 0; !ZO_PlayerData::isGM; ++seconds) {
            if (seconds == 3) OfferAnotherLogin();
            co_await Seconds(1);
        }
    }

    // The story is not told for ever, and the rules of the game need the backend's clock.
    constexpr float kPatience = 100;
    // The limit holds for the story alone: after 100 seconds it is no longer waited for, but
    // without the clock the loop goes on however long it takes.
    for (float waited = 0; (_waitForIntro && waited < kPatience) || !ServerClock::IsSet(); waited += Time::delta)
        co_await Frames(1);

    // Missing account info counts like an empty name. The routine stays here until a new name has
    // been announced, so the game scene is not requested without one.
    if (!ZO_PlayerData::userAccountInfo || ZO_PlayerData::userAccountInfo->displayName.empty()) {
        PopupChangeNickName::Open({.callState = PopupChangeNickName::CallState::NewUser});
        ZO_PlayerData::SetProfileLanguage(LocalCode::GetLocalCode());
        co_await BackendBridge::Announced(BackendApiMethods::UpdateDisplayName);
    }
    GameServicesController::KeepChoice();
    GameController::Instance().SetPositionChatBox(false);
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
}

void LoginController::ShowIntro() {
    // Set before the panel is asked for, since that arrives later and IELogin may look at the flag
    // first. Only the panel's callback clears it.
    _waitForIntro = true;
    const auto completed = [me = Ref<LoginController>(this)] {
        if (me) me->_waitForIntro = false;
    };
    PanelIntro::DoSpawn(completed, _tHud);
}

void LoginController::ShowMaintenance() {
    if (const ZO_TitleNewsData* news = ZO_GameData::GetNewsData("PatchNote"))
        PopupTitleNewsToast::Open({.strTitle = Localisation::Expand(news->key), .strContents = news->GetBodyString()});
    else
        PopupToast::ShowAfterOthers(
            {.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_MaintenanceNotify"});
}

void LoginController::GetWhiteList() {
    // Cleared before the request, so a value left from earlier can't end the wait in IELogin
    // before the list has answered.
    ZO_PlayerData::isGM = false;
    ZO_GameData::GetWhiteList([](const ZO_WhiteListData& list) {
        const std::string& name = ZO_PlayerData::displayName;
        // A newcomer has no name yet, and an empty one must not match an empty entry in the list.
        // Otherwise the name has to match exactly.
        ZO_PlayerData::isGM =
            !name.empty() && std::ranges::find(list.whiteList_android, name) != list.whiteList_android.end();
    });
}

// ---- what ends it otherwise

void LoginController::HandleCallbackSuccess(const std::string& details, BackendApiMethods method, MessageDisplayStyle) {
    // The steps that IEReadPlayer awaits pass through here as well and fall to the default; their
    // routine wakes by the bus.
    switch (method) {
        using enum BackendApiMethods;
        case GenericLogin: IELogin(); break;
        case AccountBanned: OnAccountBanned(details); break;
        case DoCheckAccount: OnCheckAccount(); break;
        case ShowConsole: DevelopmentController::DoSpawnConsoleTool(); break;
        case GameLogicError: OnGameLogicError(details); break;
        default: break;
    }
}

// Of all that may fail meanwhile, only what the chain itself has asked for ends in these two.
void LoginController::HandleCallbackError(const std::string&, BackendApiMethods method, MessageDisplayStyle) {
    if (_isReading && (method == BackendApiMethods::Generic || method == BackendApiMethods::ExecuteCloudScript)) Fail();
}

void LoginController::Fail() {
    // Several requests may fail at once, but only the first failure shows a message and leads to a
    // reload.
    if (std::exchange(_hasFailed, true)) return;
    BackendBridge::EndLogin();  // late answers must not go on behind the message
    GameHost::uncover();
    PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_LoginFail"}, DoReload);
}

void LoginController::OfferAnotherLogin() {
    // The login is given up, so a late error must not raise the failure message over the panel.
    _isReading = false;
    // The empty calls leave no guest button, and the waiting button starts over from the title.
    PanelLogin::DoSpawn(PanelLogin::PanelType::WaitLogin, {}, {}, DoReload, _tHud);
}

void LoginController::OnCheckAccount() {
    const auto putAside = [me = Ref<LoginController>(this)] {
        if (me) me->OfferAnotherLogin();
    };
    // The callback covers the player who closes the message undecided; without it they would be
    // left with no way on.
    AccountCheckManager::DoCheckDeleteAccount(ZO_PlayerData::gamePlayData.deleteAccountData, putAside);
}

void LoginController::OnAccountBanned(const std::string& id) {
    PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_TitleBannedUser",
                                 .contentsMsg = Localisation::Translate("Notice/str_TitleBannedDesc", id)},
                                [me = Ref<LoginController>(this)] {
                                    if (me) me->OfferAnotherLogin();
                                });
}

void LoginController::OnGameLogicError(const std::string& message) {
    const Ticks now = SystemTime();
    const Calendar time(now);
    // A tick is a ten-thousandth of a millisecond here: 12,345,678 ticks make 1234 milliseconds,
    // of which the remainder 234 is shown. Both parts come from the same reading, so they can't
    // disagree at the turn of a second.
    const std::string clock =
        Format("{0:00}:{1:00}:{2:00}.{3:000}", time.hour, time.minute, time.second, now / 10'000 % 1000);
    // Reported before Fail, which ends the login on the bridge.
    BackendBridge::SendCustomEvent(BackendBridge::CustomEventTypes::Client_BackendError,
                                   JsonObject("error", Format("[ERR] GameLogic {0}\n {1} ", message, clock)));
    Fail();
}
