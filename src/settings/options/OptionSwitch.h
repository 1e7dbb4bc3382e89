#pragma once
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "settings/SystemOption.h"

// A row that switches one of the device's settings, keeps the choice at once and says "On" or "Off".
class OptionSwitch : public Component {
    COMPONENT(OptionSwitch, Component)

public:
    Part<Text> textState;
    FIELDS(textState)
    HANDLERS(OnToggle)

    // `touched` runs after the player has switched it.
    void Init(bool SystemOption::*flag, std::function<void(bool isOn)> touched);
    void Refuse(const char* alias);  // off and grey, and tells why when it is tapped

private:
    void OnToggle(bool isOn);
    void Show(bool isOn);

    bool SystemOption::*_flag = nullptr;
    std::function<void(bool)> _touched;
    const char* _refusal = nullptr;
};
