#include "modes/frame/DungeonBackgroundController.h"

#include "foundation/utils/AssetManager.h"

void DungeonBackgroundController::LoadResource(const std::string& field) {
    if (field == strField) return;
    if (backGroundController) backGroundController->GetObject().Destroy();
    strField = field;
    const auto onLoaded = [this, field](Object& loaded) {
        auto* background = loaded.Find<BackGroundController>();
        if (field != strField || !background || backGroundController) return loaded.Destroy();
        backGroundController = background;
        background->Init();
        background->OnCameraMove(0, GetObject().Position().x);
    };
    AssetManager::LoadAsyncTemplate(prefix + "/" + field, onLoaded, &GetObject());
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

void DungeonBackgroundController::OnCastingSkill(float shade, float seconds) {
    if (backGroundController) backGroundController->OnCastingSkill(shade, seconds);
}
