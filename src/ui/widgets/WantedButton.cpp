#include "ui/widgets/WantedButton.h"

#include "engine/platform/Platform.h"
#include "engine/scene/Time.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Touches.h"

// A dialog takes two frames to open, and two to close: its buttons still answer the last question.
void WantedButton::Rest() { _restsUntil = Time::frame + 2; }

void WantedButton::OnUpdate() {
    Input& input = Platform::Get().input;
    if (!input.WentDown(Key::Enter) || Time::frame <= _restsUntil) return;
    std::vector<Button*> buttons;
    GetObject().CollectInChildren(buttons);
    std::erase_if(buttons, [](const Button* button) { return !button->IsRunning(); });
    if (buttons.empty() || !buttons.back()->interactable) return;

    Object& wanted = buttons.back()->GetObject();
    const Object* hit = Touches::Find(wanted.ToWorld()(wanted.FindRect()->Local().Centre()));
    if (!hit || !hit->IsInside(wanted)) return;
    std::erase_if(input.keys, [](const KeyPress& press) { return press.key == Key::Enter; });  // one key, one button
    if (!Touches::TakesEnter(wanted)) return;
    Rest();
    buttons.back()->Click();
}
