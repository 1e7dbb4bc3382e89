/*
 * Loads debug tools from their templates asynchronously. The login tool is handed to its caller
 * when it is ready; the others are loaded only if no object of that name is found.
 */
#include "settings/developer/DevelopmentController.h"

#include "engine/scene/World.h"
#include "foundation/utils/AssetManager.h"
#include "settings/developer/DevLoginTool.h"

void DevelopmentController::DoSpawnLoginTool(Object* parent, std::function<void(DevLoginTool&)> onResult) {
    // The callback is captured by copy, since the load may end after this method has returned.
    AssetManager::LoadAsyncTemplate(
        "Prefabs/Debug/DevLoginTool", [=](Object& tool) { onResult(tool.Get<DevLoginTool>()); }, parent);
}

void DevelopmentController::SpawnOnce(const std::string& name, Object* parent) {
    if (!World::Find(name)) AssetManager::LoadAsyncTemplate("Prefabs/Debug/" + name, {}, parent);
}
