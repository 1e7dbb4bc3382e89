/*
 * Turns marker folders on the device into the backend's title and the developer switches.
 */
#include "backend/login/ZO_Loader.h"

#include <filesystem>

#include "engine/platform/Platform.h"
#include "services/Deployment.h"
#include "services/Services.h"
#include "settings/developer/DevelopmentController.h"

ZO_Loader ZO_Loader::ServerSwitch() {
    const auto isOn = [](const char* marker) {
        // Only a folder counts; a plain file of that name leaves the switch off.
        return std::filesystem::is_directory(Platform::Get().folders.device + '/' + marker);
    };
    // Without the "qa" folder the live title is used.
    Services::Get().backend->titleId = isOn("qa") ? Deployment::kTitleQa : Deployment::kTitleLive;
    const ZO_Loader loader{.showLoginTool = isOn("logintool"), .showConsole = isOn("console")};
    if (loader.showConsole) DevelopmentController::DoSpawnConsoleTool();
    return loader;
}
