#pragma once
#include "foundation/Singletons.h"
#include "foundation/app/SceneController.h"
#include "settings/SystemOption.h"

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

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnLevelLoad(std::string scene);
    void OnGetServerTimeFail();
};
