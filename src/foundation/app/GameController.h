#pragma once
#include "foundation/Singletons.h"
#include "foundation/app/SceneController.h"
#include "settings/SystemOption.h"

// The application's own controller: it lives through all scenes.
class GameController : public Singleton<GameController> {
    COMPONENT(GameController, Singleton<GameController>)

public:
    SceneController* sceneController = nullptr;
    SystemOption systemOption;
    bool safeMode = false;  // the power-saving screen is on
    bool showLoginTool = false, showConsole = false;

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnLevelLoad(std::string scene);
};
