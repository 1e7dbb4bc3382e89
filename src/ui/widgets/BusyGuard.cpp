/*
 * Counts overlapping waits by shared ownership: the copies of a guard share one slot, the slots
 * share one Overlay, and its destructor sends the lowering event unless it was abandoned.
 */
#include "ui/widgets/BusyGuard.h"

#include "foundation/app/GameplayEventHub.h"

struct BusyGuard::Overlay {
    bool isAbandoned = false;

    ~Overlay() {
        if (!isAbandoned) CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
    }
};

BusyGuard::BusyGuard() : _share(std::make_shared<std::shared_ptr<Overlay>>()) { Raise(); }

void BusyGuard::Raise() const {
    std::shared_ptr<Overlay>& mine = *_share;
    // An abandoned overlay is not taken up again; the guard joins one raised since, or makes its
    // own.
    if (!mine || mine->isAbandoned) mine = _raised.lock();
    if (!mine) _raised = mine = std::make_shared<Overlay>();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);
}

void BusyGuard::AbandonAll() {
    if (const auto overlay = _raised.lock()) overlay->isAbandoned = true;
    _raised.reset();
}
