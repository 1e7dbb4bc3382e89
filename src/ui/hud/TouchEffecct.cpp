/*
 * Restarts a particle object at the first pointer whenever that pointer's phase is Down, as long
 * as the effect is on. Gameplay events switch it: EnterGamePlay, or TouchEffect with 1, asks for
 * it, and TouchEffect with another number ends it and hides the particles.
 */
#include "ui/hud/TouchEffecct.h"

#include "engine/platform/Platform.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"

void TouchEffecct::OnEnable() { CanvasHub::OnGameplayEvent.Add(this, &TouchEffecct::OnGameplayEventReceived); }
void TouchEffecct::OnDisable() { CanvasHub::OnGameplayEvent.Remove(this); }

void TouchEffecct::OnGameplayEventReceived(GameplayEventType type, int arg1, int) {
    if (type == GameplayEventType::EnterGamePlay) TurnOn();
    if (type == GameplayEventType::TouchEffect) {
        if (arg1 == 1)
            TurnOn();
        else
            TurnOff();
    }
}

// The option is read at this moment, not per frame, so a change to it takes hold at the next
// TurnOn.
void TouchEffecct::TurnOn() { _isOn = GameController::Instance().systemOption.showsTouchEffect; }

void TouchEffecct::TurnOff() {
    _isOn = false;
    _particle->SetActive(false);
}

void TouchEffecct::OnUpdate() {
    const auto& pointers = Platform::Get().input.pointers;
    if (!_isOn || pointers.empty() || pointers[0].phase != Phase::Down) return;
    _particle->SetPosition(pointers[0].at);
    _particle->SetActive(false);  // starts again
    _particle->SetActive(true);
}
