/*
 * Repeats one motion without end: the number waits low, then rises while it swells and shrinks.
 */
#include "settings/developer/scenes/DamageTest.h"

#include "engine/routines/Tween.h"

Routine DamageTest::IELoop() {
    while (true) {
        tMove->SetLocalPosition({0, -1, 0});
        // A round takes 1.7 seconds; the rise ends after 0.6 of the last 1.2, so the number rests
        // before it starts over.
        co_await Seconds(0.5f);
        Pop();
        Tween::MoveWorld(*tMove, {0, 4, 0}, 0.6f).With(Ease::InQuad);
        co_await Seconds(1.2f);
    }
}

void DamageTest::Pop() {
    // The round before ended at 0.8. The two tweens together last 0.6 seconds, as long as the
    // rise.
    tScale->SetScale(1);
    Tween::Scale(*tScale, {1.5f, 1.5f}, 0.15f).With(Ease::OutBack).Then([this] {
        Tween::Scale(*tScale, {0.8f, 0.8f}, 0.45f).With(Ease::OutQuad);
    });
}
