#include "community/ranking/RecordWait.h"

#include "engine/scene/Time.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/BusyGuard.h"

static std::weak_ptr<double> newestRecordWait;  // when it began

static Routine IEWaitForRecord(Component& /*owner*/, std::function<bool()> hasArrived, std::function<void()> show) {
    const BusyGuard busy;
    const auto began = std::make_shared<double>(Time::real);
    newestRecordWait = began;
    co_await RealSeconds(RecordWait::kShortest);
    while (!hasArrived() && Time::real < *began + RecordWait::kLongest) co_await Frames(2);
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
    return began ? Time::real - *began : 0;
}
