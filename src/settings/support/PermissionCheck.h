#pragma once
#include "engine/routines/Routine.h"

// Makes sure that the game may write into its data folder. A desktop has nobody to ask but the player.
class PermissionCheck : public Component {
    COMPONENT(PermissionCheck, Component)

public:
    // `done` runs once the folder can be written; a player who declines leaves the game.
    void DoCheckPermition(std::function<void()> done);
    static void OpenAppSetting();  // names the folder

private:
    Routine IEAsk();

    std::function<void()> onPermitionCheckDone;
};
