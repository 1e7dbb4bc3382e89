#pragma once
#include "engine/routines/Routine.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/app/LoadingScreen.h"

// The frame around every scene: the HUD, and what covers the screen. As an event hub it is how everybody tells the
// interface what has happened; OnGameplayEventReceived hands each event to the part that it concerns.
class CanvasController : public Component, public GameplayEventHub<CanvasController> {
    COMPONENT(CanvasController, Component)

public:
    static constexpr float MAX_WAITTIME_FOR_TIMEOUT = 16;

    Part<Object> goTopHudController, goBottomHudController, goLeftControll,
        goVC;  // top, bottom menu, left side, currency bar
    Part<LoadingScreen> loadingScene;
    Part<Object> goDarkScreen, goOverlayTint, goNetworkBusy;
    FIELDS(goTopHudController, goBottomHudController, goLeftControll, goVC, loadingScene, goDarkScreen, goOverlayTint,
           goNetworkBusy)

    // Whether somebody listens: before the canvas is there, events are lost.
    static bool RaiseCheckAlive() { return !OnGameplayEvent.IsEmpty(); }
    // While the player has to wait: what fingers can't do then, the back key shouldn't either.
    static bool IsCovered();

    void Init();
    void OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2);
    void OnEnable() override { OnGameplayEvent.Add(this, &CanvasController::OnGameplayEventReceived); }
    void OnDisable() override { OnGameplayEvent.Remove(this); }

private:
    struct Shown {
        bool top, bottom, left, money;
    };
    void ShowHud(Shown shown);
    void HandleOnEnterGamePlay();

    // The overlay is one flag, not a count: the last word holds.
    void HandleNetworkBusy(bool isShow);
    Routine IECheckTimeOutForNetworkBusy();

    GameplayEventType reservedEvent = GameplayEventType::No;  // raised on the next entry into the game scene
    Routine _IECheckTimeOutForNetworkBusy;
};
