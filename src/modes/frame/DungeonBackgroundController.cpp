#include "modes/frame/DungeonBackgroundController.h"

#include "foundation/utils/AssetManager.h"

void DungeonBackgroundController::LoadResource(const std::string& field) {
    if (field == strField) return;
    if (backGroundController) backGroundController->GetObject().Destroy();
    strField = field;
    const auto onLoaded = [this, field](Object& loaded) {
        auto* background = loaded.Find<BackGroundController>();
        if (field != strField || !background || backGroundController) return loaded.Destroy();
        Hold(*background);
    };
    AssetManager::LoadAsyncTemplate(prefix + "/" + field, onLoaded, &GetObject());
}

void DungeonBackgroundController::Hold(BackGroundController& background) {
    backGroundController = background;
    background.Init();
    background.OnCameraMove(0, GetObject().Position().x);
}

void DungeonBackgroundController::OnCameraMove(float xChange, float xPosition) {
    Vec3 place = GetObject().Position();
    place.x = xPosition;
    GetObject().SetPosition(place);
    if (backGroundController) backGroundController->OnCameraMove(xChange, xPosition);
}

void DungeonBackgroundController::OnCastingSkill() {
    if (backGroundController) backGroundController->OnCastingSkill();
}
