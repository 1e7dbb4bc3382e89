#include "settings/options/OptionSwitch.h"

#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"

void OptionSwitch::Init(bool SystemOption::*flag, std::function<void(bool)> touched) {
    _flag = flag;
    _touched = std::move(touched);
    Show(GameController::Instance().systemOption.*flag);
}

void OptionSwitch::OnToggle(bool isOn) {
    if (!_flag) return;  // the screen is still opening
    GameController::Instance().systemOption.Set(_flag, isOn);
    Show(isOn);
    _touched(isOn);
}

void OptionSwitch::Show(bool isOn) {
    GetObject().Get<Toggle>().SetSilently(isOn);
    textState->text = Localisation::Translate(isOn ? "Popup/str_On" : "Popup/str_Off");
}
