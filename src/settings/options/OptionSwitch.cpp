/*
 * Binds a toggle to one bool of SystemOption, or turns it into a row that refuses. Init or Refuse
 * decides which, and OnToggle follows what they left behind.
 */
#include "settings/options/OptionSwitch.h"

#include "engine/text/Localisation.h"
#include "engine/widgets/Image.h"
#include "foundation/app/GameController.h"
#include "ui/dialogs/PopupInstanceToast.h"

void OptionSwitch::Init(bool SystemOption::*flag, std::function<void(bool)> touched) {
    _flag = flag;
    _touched = std::move(touched);
    Show(GameController::Instance().systemOption.*flag);
}

void OptionSwitch::Refuse(const char* alias) {
    // Only the pointer is kept, so the alias must outlive the row, as a literal does.
    _refusal = alias;
    Show(false);
    std::vector<Image*> pictures;
    GetObject().CollectInChildren(pictures);
    for (Image* picture : pictures) picture->grey = true;
}

void OptionSwitch::OnToggle(bool isOn) {
    if (_refusal) {
        // The tap has already moved the toggle, so it is put back.
        Show(false);
        return PopupInstanceToast::Show(_refusal);
    }
    if (!_flag) return;  // the screen is still opening
    GameController::Instance().systemOption.Set(_flag, isOn);
    Show(isOn);
    _touched(isOn);
}

void OptionSwitch::Show(bool isOn) {
    GetObject().Get<Toggle>().SetSilently(isOn);
    textState->text = Localisation::Translate(isOn ? "Popup/str_On" : "Popup/str_Off");
}
