#pragma once
#include "settings/options/OptionSwitch.h"

// The first tab of the options: volumes, what a fight shows, the frame rate, and saving by hand.
class OptionGameSetting : public Component {
    COMPONENT(OptionGameSetting, Component)

public:
    static constexpr int MAX_FRAME_OPTION = 2, FRAME_60 = 60, FRAME_30 = 30;

    Part<OptionSwitch> toggleDisplayShake, toggleVisibleDamage, toggleVisibleEffect, toggleTouchEffect;
    Part<Text> textFrame;
    FIELDS(toggleDisplayShake, toggleVisibleDamage, toggleVisibleEffect, toggleTouchEffect, textFrame)
    HANDLERS(OnClickChangeFrame, OnClickSaveData)

    // `needUpdate` runs when something was touched that the running fight has to be told.
    void Setting(std::function<void()> needUpdate);

private:
    void OnClickChangeFrame();
    void ShowFrame();
    void OnClickSaveData();
    static void DoSaveGameData();

    std::function<void()> onNeedUpdate;
};
