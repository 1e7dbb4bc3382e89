/*
 * Looks for the widget under the mouse and keeps its object in `hovering`, which Lights reads when
 * something asks whether to light up. Frame does the search and sets the cursor; between two
 * searches the last answer stands.
 */
#include "engine/widgets/Hover.h"

#include "engine/layout/ScrollArea.h"
#include "engine/platform/Platform.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Touches.h"

namespace {

constexpr double kHoverLookAgain = 0.1;  // seconds: screens open and lists scroll under a mouse that rests
constexpr float kHoverLargest = 0.3f;    // of the screen; what is larger is a backdrop that closes something

struct {
    Ref<Object> lit;
    Vec2 at;
    double lookedAt = 0;
} hovering;

Touchable* WidgetToHover(Vec2 at) {
    for (Object* o = Touches::Find(at); o; o = o->Parent()) {
        auto* widget = o->Find<Touchable>();
        if (!widget) continue;
        const Vec2 size = o->FindRect()->Size(), screen = Platform::Get().CanvasSize();
        const bool isBackdrop = o->Find<ScrollArea>() || size.x * size.y > screen.x * screen.y * kHoverLargest;
        // The nearest widget decides alone: if it is disabled or a backdrop, the search ends with
        // nothing, even if a widget further up could be clicked.
        return widget->IsRunning() && widget->interactable && !isBackdrop ? widget : nullptr;
    }
    return nullptr;
}

}  // namespace

void Hover::Frame() {
    Platform& platform = Platform::Get();
    const Vec2 at = platform.input.mouse;
    // A mouse that moved is looked up at once, a resting one every 0.1 seconds.
    if (at == hovering.at && std::abs(platform.Seconds() - hovering.lookedAt) < kHoverLookAgain) return;
    hovering.at = at;
    hovering.lookedAt = platform.Seconds();

    Touchable* widget = at == Input::kNoMouse || Touches::IsDragging() ? nullptr : WidgetToHover(at);
    const bool types = dynamic_cast<InputField*>(widget);
    // An input field gets the caret as its cursor, but no light.
    hovering.lit = widget && !types ? &widget->GetObject() : nullptr;
    platform.SetCursor(types ? Cursor::Caret : widget ? Cursor::Hand : Cursor::Arrow);
}

bool Hover::Lights(const Object& object) {
    const Object* lit = hovering.lit;
    return lit && object.IsInside(*lit);
}
