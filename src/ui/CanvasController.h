#pragma once
#include "engine/routines/Routine.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/app/LoadingScreen.h"

class ToolbarIcons;
class TopHudController;
class VCController;

// The frame around every scene: the HUD, and what covers the screen. As an event hub it is how everybody tells the
// interface what has happened; OnGameplayEventReceived hands each event to the part that it concerns.
class CanvasController : public Component, public CanvasHub {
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
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Shown {
        bool top, bottom, left, money;
    };
    void ShowHud(Shown shown);
    void HandleOnEnterGamePlay();

    // ---- CanvasController_Routes.cpp. The buff bar, the passes and the like listen for their events themselves.
    void RouteToTopBar(GameplayEventType type, int arg1);
    void RouteToToolbar(GameplayEventType type, int arg1);
    void RouteToScreen(GameplayEventType type, int arg1, int arg2);
    void HandleUpdateTopContents();

    // The overlay is one flag, not a count: the last word holds, unless a BusyGuard is out.
    void HandleNetworkBusy(bool isShow);
    Routine IECheckTimeOutForNetworkBusy();

    // Parts of the same template.
    TopHudController* topHudController = nullptr;
    ToolbarIcons* toolbarIcons = nullptr;
    VCController* vcController = nullptr;

    bool _isFirstEnter = true;                                // since the last sign-in
    GameplayEventType reservedEvent = GameplayEventType::No;  // raised on the next entry into the game scene
    Routine _IECheckTimeOutForNetworkBusy;
};
