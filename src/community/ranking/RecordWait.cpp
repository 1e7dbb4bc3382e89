#include "community/ranking/RecordWait.h"

#include "engine/scene/Time.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/BusyGuard.h"

static Routine IEWaitForRecord(Component& /*owner*/, std::function<bool()> hasArrived, std::function<void()> show) {
    const BusyGuard busy;
    co_await UnscaledSeconds(RecordWait::kShortest);
    const double giveUpAt = Time::real + RecordWait::kLongest - RecordWait::kShortest;
    while (!hasArrived() && Time::real < giveUpAt) co_await Frames(2);
    busy.Lower();
    if (hasArrived())
        show();
    else
        PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_FailedToGetInfo"});
}

void RecordWait::Begin(Component& owner, std::function<bool()> hasArrived, std::function<void()> show) {
    _flow.Restart(IEWaitForRecord(owner, std::move(hasArrived), std::move(show)));
}
