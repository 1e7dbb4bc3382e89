#pragma once
#include "engine/routines/Routine.h"

// A scene outside of the game's flow (./play --scene NAME). It brings up what the logos would have, then runs IERun.
class DeveloperScene : public Component {
    COMPONENT(DeveloperScene, Component)

public:
    bool goToGame = false;  // leaves for the title at once
    FIELDS(goToGame)

    static void LeaveForTheGame(const char* scene);

    void OnStart() final { IEStart(); }

protected:
    virtual Routine IERun() { co_return; }

private:
    Routine IEStart();
};
