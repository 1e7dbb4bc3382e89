#include "foundation/app/GameController.h"

#include "engine/scene/Scenes.h"

void GameController::OnWake() {
    Singleton::OnWake();
    sceneController = GetObject().Find<SceneController>();
    if (!sceneController) sceneController = &GetObject().Add<SceneController>();
}

void GameController::OnEnable() { Scenes::loaded.Add(this, &GameController::OnLevelLoad); }
void GameController::OnDisable() { Scenes::loaded.Remove(this); }
void GameController::OnLevelLoad(std::string scene) { SceneController::AnnounceEntry(SceneController::StringToGameScenes(scene)); }
