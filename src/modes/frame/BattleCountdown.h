#pragma once
#include "engine/widgets/Text.h"

// The time limit of a run, in tenths of a second of game time. It counts against the moment of the end, so that it is
// as long at any frame rate.
class BattleCountdown : public Component {
    COMPONENT(BattleCountdown, Component)

public:
    Part<Text> textRemainTime;
    FIELDS(textRemainTime)

    void Start(float seconds, std::function<void()> onTimeOut);  // calls back once, never inside this call
    void Stop() { _onTimeOut = nullptr; }                        // the text stays as it is

    void OnUpdate() override;

private:
    static constexpr int kUrgentTenths = 100;

    void Show(int tenths);

    double _end = 0;
    int _shownTenths = -1;
    std::string _unit;
    std::function<void()> _onTimeOut;
};
