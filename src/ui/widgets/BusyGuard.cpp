#include "ui/widgets/BusyGuard.h"

#include "foundation/app/GameplayEventHub.h"

struct BusyGuard::Overlay {
    bool isAbandoned = false;

    ~Overlay() {
        if (!isAbandoned) CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
    }
};

BusyGuard::BusyGuard() : _share(std::make_shared<std::shared_ptr<Overlay>>(_raised.lock())) {
    if (!*_share) {
        *_share = std::make_shared<Overlay>();
        _raised = *_share;
    }
    Raise();
}

void BusyGuard::Raise() const { CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy); }

void BusyGuard::AbandonAll() {
    if (const auto overlay = _raised.lock()) overlay->isAbandoned = true;
    _raised.reset();
}
