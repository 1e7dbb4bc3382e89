#pragma once
#include "engine/routines/Tween.h"
#include "engine/scene/Rect.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Touchable.h"

// Something to tap. While a finger is down, a button with a lip lets its `face` drop and shows its picture of the name
// with "_down" behind it; one without a face shrinks a little.
class Button : public Touchable {
    COMPONENT(Button, Touchable)

public:
    Event<> clicked;
    std::string sound;    // goes out with `sounded`
    bool greyed = false;  // to be set in templates, code uses SetGrey
    Part<Rect> face;
    Part<Text> label;
    Part<Image> icon;
    FIELDS(clicked, sound, greyed, face, label, icon)

    // Every click of any button, with its sound: for whoever plays them.
    static inline Event<std::string> sounded;

    // A greyed button looks spent but still clicks, so that it can say why. `interactable` is what really stops it.
    void SetGrey(bool grey);
    bool IsGrey() const { return greyed; }
    void Click();  // as if somebody had tapped it

    void OnPress(const Touch&) override { ShowPressed(true); }
    void OnExit() override { ShowPressed(false); }
    void OnRelease() override { ShowPressed(false); }
    void OnClick() override { Click(); }
    void OnEnable() override { SetGrey(greyed); }
    void OnDisable() override { ShowPressed(false); }

private:
    void ShowPressed(bool pressed);

    bool _pressed = false;
    Vec2 _scale;
    std::optional<Tween> _motion;
};
