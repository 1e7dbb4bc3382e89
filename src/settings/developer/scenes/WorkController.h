#pragma once
#include "settings/developer/scenes/DeveloperScene.h"

// scWork: folds every buff, then shows what a player sees who has asked for a deletion. A place to try things out.
class WorkController : public DeveloperScene {
    COMPONENT(WorkController, DeveloperScene)

private:
    Routine IERun() override;
    static void DoCheckDeleteAccount();
};
