#pragma once
#include "engine/widgets/Button.h"
#include "settings/developer/scenes/DeveloperScene.h"

// scAssetLoadTest: the game's pools and tables and nothing else, with two buttons for whoever hunts a fault in loading.
// They do nothing until that somebody gives them something to do.
class AssetLoadTestController : public DeveloperScene {
    COMPONENT(AssetLoadTestController, DeveloperScene)

public:
    Part<Button> buttonLoad, buttonUnload;
    FIELDS(buttonLoad, buttonUnload)

    void OnDisable() override;
};
