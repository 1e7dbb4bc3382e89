/*
 * Counts a stage's seconds down on a label and calls back at zero; a stopped timer keeps its loop
 * running, but neither falls nor ends.
 */
#include "battle/stage/PanelTimer.h"

#include "engine/text/Format.h"

void PanelTimer::StartTimer(float maxCount, std::function<void()> onCallback) {
    _isOff = false;
    _onTimeOutEvent = std::move(onCallback);
    _timerCount = maxCount;
    _IETimeUpdate.Restart(IETimeUpdate());
}

Routine PanelTimer::IETimeUpdate() {
    while (_timerCount > 0 || _isOff) {
        if (!_isOff) --_timerCount;
        _text->text = Number(int(_timerCount));
        co_await Seconds(1);
    }
    if (_onTimeOutEvent) _onTimeOutEvent();
}
