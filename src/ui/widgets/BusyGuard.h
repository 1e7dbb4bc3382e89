#pragma once
#include <memory>

// Raises the busy overlay, and lowers it when its last copy is gone. Hand a copy to the callback that waits: whether
// that is answered, returns early or is dropped unanswered, the overlay goes down.
//
//     const BusyGuard busy;
//     Duel::Publish([busy] { … });
//
// Guards that overlap share the overlay, and the last one lowers it: until then no other answer does, or the player
// would choose something else, and the awaited answer act on that. Keep none in a callback that is stored for good.
class BusyGuard {
public:
    BusyGuard();

    // Once more, should a failure elsewhere have lowered it.
    void Raise() const;
    // Ends the wait of this guard and of all its copies now.
    void Lower() const { _share->reset(); }

    static bool IsAnyOut() { return !_raised.expired(); }
    // For the canvas, when it takes the overlay down by itself: the guards that are out have no say any more.
    static void AbandonAll();

private:
    struct Overlay;
    static inline std::weak_ptr<Overlay> _raised;
    std::shared_ptr<std::shared_ptr<Overlay>> _share;
};
