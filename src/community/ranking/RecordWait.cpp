/*
 * Keeps a tap waiting under the busy overlay until a record is there, then shows it or tells of
 * the failure. Begin starts the flow, which polls hasArrived every second frame, and SecondsWaited
 * reports on the newest wait.
 */
#include "community/ranking/RecordWait.h"

#include "engine/scene/Time.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/BusyGuard.h"

// Weak, so that it expires with the flow that owns the time, and SecondsWaited gives 0 again.
static std::weak_ptr<double> newestRecordWait;  // when it began, in time played

static Routine IEWaitForRecord(Component& /*owner*/, std::function<bool()> hasArrived, std::function<void()> show) {
    const BusyGuard busy;
    const auto began = std::make_shared<double>(Time::now);
    const double earliest = Time::real + RecordWait::kShortest, deadline = Time::real + RecordWait::kLongest;
    newestRecordWait = began;
    // Waits for kShortest even if the record is there at once, then until it arrives or kLongest
    // is over.
    while (Time::real < earliest || (!hasArrived() && Time::real < deadline)) {
        busy.Raise();  // whatever fails meanwhile takes the overlay down
        co_await Frames(2);
    }
    busy.Lower();
    if (hasArrived())
        show();
    else
        PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_FailedToGetInfo"});
}

void RecordWait::Begin(Component& owner, std::function<bool()> hasArrived, std::function<void()> show) {
    _flow.Restart(IEWaitForRecord(owner, std::move(hasArrived), std::move(show)));
}

double RecordWait::SecondsWaited() {
    const auto began = newestRecordWait.lock();
    return began ? Time::now - *began : 0;
}
