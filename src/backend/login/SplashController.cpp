/*
 * Starts the game's services in steps spread over frames while the logos show, then fades them out
 * and loads the login scene. IELoad does the starting and IEWait the timing; they meet in
 * _isLoadCompleted, which the data table's callback sets.
 */
#include "backend/login/SplashController.h"

#include "backend/ZO_PlayerData.h"
#include "backend/login/ZO_Loader.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Scenes.h"
#include "foundation/app/GameContainer.h"
#include "foundation/app/GameController.h"
#include "gamedata/DataTable.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "guidance/telemetry/ZO_SocialAnalytics.h"
#include "settings/AudioManager.h"

Routine SplashController::IELoad() {
    // Not awaited, so the logos' time runs beside the loading and not after it.
    IEWait();
    const ZO_Loader loader = ZO_Loader::ServerSwitch();
    ZO_SocialAnalytics::InitializeAnalytics();
    GameContainer::Get();
    co_await Frames(1);

    GameController& game = GameController::Instance();
    game.LoadChatManager();
    game.systemOption.Load();
    game.systemOption.SetupCommonOption();
    game.systemOption.SetupLanguage();
    game.systemOption.SetupPushMessage();
    game.systemOption.SetupPFS();
    game.systemOption.SetDragThreshold();
    game.showLoginTool = loader.showLoginTool;
    game.showConsole = loader.showConsole;
    ZO_Analytics::InitializeAnalytics();
    co_await Frames(1);

    ZO_PlayerData::LoadLocalData();
    co_await Frames(1);

    AudioManager::Instance();
    co_await Frames(1);

    DataTable::Instance().LoadData([me = Ref<SplashController>(this)] {
        if (me) me->_isLoadCompleted = true;
    });
}

Routine SplashController::IEWait() {
    // Waits for both the data and 2 - 0.8 = 1.2 seconds. If the data takes 3 seconds, the fade
    // starts then and the login comes at about 3.8.
    for (float remain = MAX_ANIMATION_TIME - FADEOUT_TIME; !_isLoadCompleted || remain >= 0; remain -= Time::delta)
        co_await Frames(1);
    DoFadeOut();
    co_await Seconds(FADEOUT_TIME);
    Scenes::Load("scLogin");
}

void SplashController::DoFadeOut() {
    for (Image* logo : {_imageQuelvaneCI.Get(), _imageTarnwickCI.Get()})
        Tween::Fade(*logo, 0, FADEOUT_TIME).With(Ease::OutSine);
}
