#pragma once
#include "engine/widgets/ProgressBar.h"

// Runs after the progress that it is told, so that a load in few steps still moves smoothly.
class LoadgingProgressBar : public ProgressBar {
    COMPONENT(LoadgingProgressBar, ProgressBar)

public:
    float speed = 5;  // parts of the way left, a second
    FIELDS(speed)

    void Activate(bool isOn) { GetObject().SetActive(isOn); }
    void SetTarget(float rate) { _curLoadingRate = rate; }
    void JumpTo(float rate) { Set(_curRate = rate); }
    void UpdateLoadingProgress(int thousandths) { SetTarget(std::min(1.f, float(thousandths) * 0.001f)); }

    // The next use begins at nothing.
    void OnDisable() override {
        _curLoadingRate = 0;
        JumpTo(0);
    }
    void OnUpdate() override {
        if (_curRate < 1) JumpTo(_curRate + (_curLoadingRate - _curRate) * std::min(1.f, Time::unscaledDelta * speed));
    }

private:
    float _curLoadingRate = 0, _curRate = 0;
};
