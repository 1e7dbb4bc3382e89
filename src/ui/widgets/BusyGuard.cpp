#include "ui/widgets/BusyGuard.h"

#include "ui/CanvasController.h"

struct BusyGuard::Overlay {
    bool isAbandoned = false;

    ~Overlay() {
        if (!isAbandoned) CanvasController::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
    }
};

BusyGuard::BusyGuard() : _share(std::make_shared<std::shared_ptr<Overlay>>(_raised.lock())) {
    if (!*_share) {
        *_share = std::make_shared<Overlay>();
        _raised = *_share;
    }
    CanvasController::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);
}

void BusyGuard::AbandonAll() {
    if (const auto overlay = _raised.lock()) overlay->isAbandoned = true;
    _raised.reset();
}
