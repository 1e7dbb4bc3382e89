#pragma once
#include <functional>

#include "engine/Math.h"
#include "engine/data/Record.h"
#include "engine/scene/Ref.h"

class Drawable;
class Rect;

ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InOutQuart,
     OutQuint, InExpo, OutExpo, InBack, OutBack)

float Eased(Ease ease, float t);

// Carries a value from where it is to where it should be:
//
//   Tween::Scale(panel, {1, 1}, 0.3f).With(Ease::OutBack).Unscaled().Then([this] { Show(); });
//
// A tween goes on while its target is inactive. When the target is destroyed or goes back to its pool, the tween
// ends without its callback.
class Tween {
public:
    static Tween Scale(Object& target, Vec2 to, float seconds);
    static Tween Move(Object& target, Vec3 to, float seconds);  // in the parent's points
    static Tween MoveWorld(Object& target, Vec3 to, float seconds);
    static Tween Turn(Object& target, float degrees, float seconds);
    static Tween Jump(Object& target, Vec3 to, float height, int count, float seconds);  // in the parent's points
    static Tween Anchored(Rect& target, Vec2 to, float seconds);
    static Tween AnchoredX(Rect& target, float to, float seconds);
    static Tween AnchoredY(Rect& target, float to, float seconds);
    static Tween Size(Rect& target, Vec2 delta, float seconds);
    static Tween Fade(Drawable& target, float alpha, float seconds);
    static Tween Tint(Drawable& target, Colour to, float seconds);
    // Anything else: `set` receives the values on the way; the owner is what Stop and the end of a life look at.
    static Tween Value(Object& owner, float from, float to, float seconds, std::function<void(float)> set);

    Tween& With(Ease ease);  // OutQuad without it
    Tween& Unscaled();       // in real frames, also while the game stands still
    Tween& After(float seconds);
    Tween& Then(std::function<void()> done);

    void Stop();  // where it is, without the callback
    static void Stop(const Object& target);
    static void Frame();
    static int Count();
    static void Reset();

private:
    friend struct Tweens;
    Tween(int slot, uint32_t life) : _slot(slot), _life(life) {}
    int _slot;
    uint32_t _life;
};
