/*
 * Waits one frame, then the delay, and then hides or destroys the object.
 */
#include "settings/developer/samples/AutoDestroy.h"

#include "engine/scene/Object.h"

Routine AutoDestroy::IERemove() {
    // Init may still change the delay during this frame, because it is read only afterwards.
    co_await Frames(1);
    co_await Seconds(destroyAfterTime);
    if (onlyDisactive)
        GetObject().SetActive(false);
    else
        GetObject().Destroy();
}
