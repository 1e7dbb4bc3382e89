#include "settings/developer/DevelopmentController.h"

#include "engine/scene/World.h"
#include "foundation/utils/AssetManager.h"
#include "settings/developer/DevLoginTool.h"

void DevelopmentController::DoSpawnLoginTool(Object* parent, std::function<void(DevLoginTool&)> onResult) {
    AssetManager::LoadAsyncTemplate(
        "Prefabs/Debug/DevLoginTool", [=](Object& tool) { onResult(tool.Get<DevLoginTool>()); }, parent);
}

void DevelopmentController::DoSpawnConsoleTool(Object* parent) {
    if (!World::Find("DevConsole")) AssetManager::LoadAsyncTemplate("Prefabs/Debug/DevConsole", {}, parent);
}
