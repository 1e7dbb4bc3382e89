#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Text.h"

// The seconds that a stage has left.
class PanelTimer : public Component {
    COMPONENT(PanelTimer, Component)

public:
    // The first second has begun: 60 shows 59 at once, and calls back after 60 seconds.
    void StartTimer(float maxCount, std::function<void()> onCallback);
    void TimeOff() { _isOff = true; }  // stands still until the next start

    Part<Text> _text;
    FIELDS(_text)

private:
    Routine IETimeUpdate();

    float _timerCount = 0;
    bool _isOff = false;
    std::function<void()> _onTimeOutEvent;
    Routine _IETimeUpdate;
};
