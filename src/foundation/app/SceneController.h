#pragma once
#include "engine/routines/Routine.h"
#include "records/GameplayEventType.h"

// Takes the game from one scene to the next, and tells everybody who was left and who was entered.
//
//     GameController::Instance().sceneController->RequestSceneChange(GameScenes::scDungeon, 0.1f);
//
// In order: the cover (with a delay only), two frames, all dialogs closed, the leave event, the load with its progress,
// the enter event, the delay, the cover off. The game scene is always entered afresh, by way of the empty one.
class SceneController : public Component {
    COMPONENT(SceneController, Component)

public:
    INNER_ENUM(GameScenes, scSplash, scLogin, scEmpty, scGame, scDungeon, scWorldBoss, scTribe, scAdventure, scPvp = 10)
    static constexpr float FADE_OUT_TIME = 0.2f;

    static GameScenes StringToGameScenes(std::string_view name);
    static GameScenes NowScene();
    GameScenes previousScene = GameScenes::scSplash;
    GameScenes requestScene = GameScenes::scLogin;  // also while it is on its way

    // The last request wins, but none over the title's, and the story's never over a side mode's. The one that is under
    // way is not begun again, and a request for the scene that is open changes nothing.
    void RequestSceneChange(GameScenes scene, float delay);
    // The player has signed out: the scene that was on its way would open without one.
    void ReloadTitle();
    // For a scene that is about to end: what was done on its pages is handed over.
    void CloseDialogs();

    // Raises the enter event of a scene that has just been opened.
    static void AnnounceEntry(GameScenes scene);

private:
    Routine IESceneChange(GameScenes scene, float delay);
    void Uncover();

    Routine IESceneChangeInProgress;
    bool _isOnTheWay = false;
    bool _isClosingDialogs = false;
    bool _isCovered = false;
};

using GameScenes = SceneController::GameScenes;
