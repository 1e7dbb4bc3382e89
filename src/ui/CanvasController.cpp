/*
 * Turns gameplay events into changes of the HUD and of the covers above it. Waking fetches the
 * component pointers and gives GameHost its callbacks; while enabled, the canvas listens to the
 * event hub and to ZO_DialogManager. An event first meets the switch for the covers and game
 * modes, then is offered to the three routers. The busy overlay has its own countdown, which gives
 * up on an answer that stays away.
 */
#include "ui/CanvasController.h"

#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "guidance/tutorial/TutorialIndicator.h"
#include "hunter/costumes/PopupCostumeList.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/hud/GameScCanvasMiddleLeft.h"
#include "ui/hud/VCController.h"
#include "ui/menu/ToolbarIcons.h"
#include "ui/widgets/BusyGuard.h"

void CanvasController::OnWake() {
    GameHost::isCovered = IsCovered;
    // The guards are dropped first, because LeaveNetworkBusy hides the overlay only when no
    // BusyGuard is out.
    GameHost::uncover = [] {
        BusyGuard::AbandonAll();
        RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
    };
    topHudController = &goTopHudController->Get<TopHudController>();
    toolbarIcons = goTopHudController->FindInChildren<ToolbarIcons>();
    // Tests the captured Ref before use, so that without a toolbar the answer is false.
    GameHost::foldToolbar = [toolbar = Ref(toolbarIcons)] { return toolbar && toolbar->FoldAway(); };
    vcController = &goVC->Get<VCController>();
}

void CanvasController::OnEnable() {
    OnGameplayEvent.Add(this, &CanvasController::OnGameplayEventReceived);
    ZO_DialogManager::changed.Add(this, &CanvasController::HandleUpdateTopContents);
}

void CanvasController::OnDisable() {
    OnGameplayEvent.Remove(this);
    ZO_DialogManager::changed.Remove(this);
}

void CanvasController::Init() {
    ShowHud({});
    goDarkScreen->SetActive(false);
    loadingScene->Init();
}

bool CanvasController::IsCovered() {
    const CanvasController* canvas = World::FindComponent<CanvasController>();
    return canvas && (canvas->goNetworkBusy->IsActive() || canvas->goDarkScreen->IsActive() ||
                      canvas->loadingScene->GetObject().IsActive());
}

void CanvasController::OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2) {
    switch (type) {
        using enum GameplayEventType;
        // arg1 is itself an event type, and a later reservation replaces an earlier one. With
        // OpenDungeon reserved, the next EnterGamePlay raises it and RouteToScreen opens the
        // dungeon list.
        case AddReserveEvent: reservedEvent = GameplayEventType(arg1); break;

        case OverlayWhiteTintOn: goOverlayTint->SetActive(true); break;
        case OverlayWhiteTintOff: goOverlayTint->SetActive(false); break;
        case EnterLoadingBusy:
        case EnterNetworkBusy: HandleNetworkBusy(true); break;
        case LeaveLoadingBusy:
        case LeaveNetworkBusy:
            if (!BusyGuard::IsAnyOut()) HandleNetworkBusy(false);
            break;
        case UpdateLoadingProgress: loadingScene->UpdateLoadingProgress(arg1); break;
        case EnterTransition: loadingScene->DoFadeIn(); break;
        case LeaveTransition: loadingScene->DoFadeOut(); break;
        case ActiveTutorialIndicator: GetObject().FindInChildren<TutorialIndicator>()->Init(); break;
        case Advertisement: goDarkScreen->SetActive(arg1 != 0); break;

        case EnterLogin:
            BusyGuard::AbandonAll();
            HandleNetworkBusy(false);  // who waited for an answer has signed out
            // Makes the next EnterGamePlay run the first-time setup again.
            _isFirstEnter = true;
            reservedEvent = No;  // nor does the next player come back from there
            ShowHud({});
            goDarkScreen->SetActive(false);
            break;
        case EnterGamePlay: HandleOnEnterGamePlay(); break;
        case EnterPvpPlay: ShowHud({}); break;
        case EnterDungeonPlay:
        case EnterWorldBossPlay:
        case EnterTribePlay:
        // Members of Shown that aren't named are false, so this hides the top, the bottom and the
        // currency bar.
        case EnterAdventurePlay: ShowHud({.left = true}); break;

        case VisibleThreeMeal: goTopHudController->FindInChildren<GameScCanvasMiddleLeft>()->UpdateEventIcons(); break;
        case ChangeDisplayName: PopupInstanceToast::Show("Notice/str_ChangeNickName"); break;
        default: break;
    }
    // The routers see events handled above as well: ChangeDisplayName shows a toast there and
    // changes the top bar here.
    RouteToTopBar(type, arg1);
    RouteToToolbar(type, arg1);
    RouteToScreen(type, arg1, arg2);
}

void CanvasController::ShowHud(Shown shown) {
    goTopHudController->SetActive(shown.top);
    goBottomHudController->SetActive(shown.bottom);
    goLeftControll->SetActive(shown.left);
    goVC->SetActive(shown.money);
}

// The flag and the reservation are both taken with std::exchange, which resets them before
// anything acts on them. So the setup runs once per sign-in, and a reserved event is raised once.
// The Init calls come before OnEnterGameScene, which runs on each entry.
void CanvasController::HandleOnEnterGamePlay() {
    ShowHud({.top = true, .bottom = true, .left = true, .money = true});
    if (std::exchange(_isFirstEnter, false)) {
        topHudController->Init();
        toolbarIcons->Init();
        vcController->Init();
        vcController->UpdateContentsType(VCController::ContentsType::Stage);
        goTopHudController->FindInChildren<GameScCanvasMiddleLeft>()->HideAll();
        PopupCostumeList::TellOfWeakSet(ZO_PlayerData::hunterData.costumeAbility);
    }
    toolbarIcons->OnEnterGameScene();
    // Side modes reserve their screen before they leave, so that the player comes back to it.
    if (const GameplayEventType reserved = std::exchange(reservedEvent, GameplayEventType::No);
        reserved != GameplayEventType::No)
        RaiseGameplayEvent(reserved);
}

void CanvasController::HandleNetworkBusy(bool isShow) {
    // Ends the countdown of an earlier call, which would otherwise cut a newer wait short. Shown
    // at second 0 and again at second 10, the overlay times out at 26, not at 16.
    _IECheckTimeOutForNetworkBusy.Stop();
    goNetworkBusy->SetActive(isShow);
    if (isShow) _IECheckTimeOutForNetworkBusy = IECheckTimeOutForNetworkBusy();
}

Routine CanvasController::IECheckTimeOutForNetworkBusy() {
    co_await Seconds(MAX_WAITTIME_FOR_TIMEOUT);
    BusyGuard::AbandonAll();
    // Hides the overlay directly: HandleNetworkBusy would stop the very routine that is running
    // here.
    goNetworkBusy->SetActive(false);
    PopupToast::ShowAndReload("Notice/str_NetworkOrServerFail");
}
