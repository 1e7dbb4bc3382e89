/*
 * Carries properties of scene objects from a start value to a goal over time. The makers read the
 * present value, and Tweens::Start stores it with the goal in a slot of a shared deque; the handle
 * is the slot's index and its life number. Setters such as With and After write straight into that
 * slot, so they belong in the chain that creates the tween. Frame advances the slots, and Apply
 * writes the eased values.
 */
#include "engine/routines/Tween.h"

#include <deque>

#include "engine/scene/Drawable.h"
#include "engine/scene/Rect.h"

namespace {

enum class What : uint8_t {
    Scale,
    Move,
    MoveWorld,
    Turn,
    Jump,
    Anchored,
    AnchoredX,
    AnchoredY,
    Size,
    Fade,
    Tint,
    Value
};

struct Running {
    What what;
    Ease ease = Ease::OutQuad;
    bool unscaled = false, active = false;
    uint32_t life = 1;
    Ref<Object> target;
    Component* part = nullptr;  // the rectangle or the drawable on the target
    float seconds = 0, passed = 0;
    float from[4] = {}, to[4] = {};
    float height = 0;  // of a jump
    int count = 0;     // of its hops
    int64_t since = 0;
    std::function<void(float)> set;
    std::function<void()> done;
};

std::deque<Running> tweens;  // stays in place while a callback starts more
std::vector<int> freeTweens;

// The new life makes old handles stale, and clearing the functions releases what they captured.
// Free a slot once per tween: pushed twice, its index would later go to two tweens.
void FreeTween(int i) {
    Running& t = tweens[i];
    t.active = false;
    ++t.life;
    t.set = nullptr;
    t.done = nullptr;
    freeTweens.push_back(i);
}

void Apply(Running& t, float at) {
    Object& object = *t.target;
    // Back eases leave the range 0 to 1, so a value may pass its goal on the way. With OutQuad at
    // half time e is 0.75, which puts a value going from 2 to 6 at 5.
    const float e = Eased(t.ease, at);
    const auto value = [&](int i) { return t.from[i] + (t.to[i] - t.from[i]) * e; };
    const auto rect = [&]() -> Rect& { return static_cast<Rect&>(*t.part); };
    switch (t.what) {
        case What::Scale: return object.SetScale(Vec2{value(0), value(1)});
        case What::Move: return object.SetLocalPosition({value(0), value(1), value(2)});
        case What::MoveWorld: return object.SetPosition({value(0), value(1), value(2)});
        case What::Turn: return object.SetRotation(value(0));
        case What::Jump: {
            // Hops follow plain time while the path follows the ease. With count 2 and height 10,
            // at 0.25 hop is 0.5 and the lift 10 * 4 * 0.5 * 0.5 = 10, the peak; at 0.5 hop is 0
            // again.
            const float hop = at >= 1 ? 0 : at * t.count - std::floor(at * t.count);
            return object.SetLocalPosition({value(0), value(1) + t.height * 4 * hop * (1 - hop), value(2)});
        }
        case What::Anchored: return rect().SetAnchoredPosition({value(0), value(1)});
        // Takes y as it stands now, so an AnchoredY tween can run on the same rectangle meanwhile.
        case What::AnchoredX: return rect().SetAnchoredPosition({value(0), rect().AnchoredPosition().y});
        case What::AnchoredY: return rect().SetAnchoredPosition({rect().AnchoredPosition().x, value(0)});
        case What::Size: return rect().SetSizeDelta({value(0), value(1)});
        case What::Fade: static_cast<Drawable*>(t.part)->colour.a = value(0); return;
        case What::Tint: static_cast<Drawable*>(t.part)->colour = {value(0), value(1), value(2), value(3)}; return;
        case What::Value: {
            const uint32_t life = t.life;
            auto set = std::move(t.set);  // it may stop this very tween
            set(value(0));
            // After a stop the life differs, and the slot may already hold another tween, whose
            // function must not be overwritten.
            if (t.life == life) t.set = std::move(set);
            return;
        }
    }
}

}  // namespace

struct Tweens {
    static Tween Start(What what, Object& target, Component* part, float seconds, std::initializer_list<float> from,
                       std::initializer_list<float> to) {
        if (freeTweens.empty()) {
            freeTweens.push_back(int(tweens.size()));
            tweens.emplace_back();
        }
        const int i = freeTweens.back();
        freeTweens.pop_back();
        Running& t = tweens[i];
        const uint32_t life = t.life;
        // Resets ease, delay and callbacks to their defaults; the life carries over, or old
        // handles would match again.
        t = {.what = what,
             .active = true,
             .life = life,
             .target = target,
             .part = part,
             .seconds = seconds,
             .since = Time::frame};
        std::copy(from.begin(), from.end(), t.from);
        std::copy(to.begin(), to.end(), t.to);
        return {i, life};
    }
    static Running& Get(const Tween& tween) { return tweens[tween._slot]; }
};

// Maps time 0 to 1 to progress. u is the time left, which lets the second half mirror the first:
// InOutQuad gives 0.125 at 0.25 and 1 - 2 * 0.25 * 0.25 = 0.875 at 0.75.
float Eased(Ease ease, float t) {
    constexpr float kBack = 1.70158f;
    const float u = 1 - t;
    switch (ease) {
        case Ease::Linear: return t;
        case Ease::InSine: return 1 - std::cos(t * kPi / 2);
        case Ease::OutSine: return std::sin(t * kPi / 2);
        case Ease::InOutSine: return (1 - std::cos(t * kPi)) / 2;
        case Ease::InQuad: return t * t;
        case Ease::OutQuad: return 1 - u * u;
        case Ease::InOutQuad: return t < 0.5f ? 2 * t * t : 1 - 2 * u * u;
        case Ease::InCubic: return t * t * t;
        case Ease::OutCubic: return 1 - u * u * u;
        case Ease::InOutCubic: return t < 0.5f ? 4 * t * t * t : 1 - 4 * u * u * u;
        case Ease::InOutQuart: return t < 0.5f ? 8 * t * t * t * t : 1 - 8 * u * u * u * u;
        case Ease::OutQuint: return 1 - u * u * u * u * u;
        // 2^-10 is about 0.001, not 0, so the start is set by hand; OutExpo does the same at its
        // end.
        case Ease::InExpo: return t <= 0 ? 0 : std::exp2(10 * (t - 1));
        case Ease::OutExpo: return t >= 1 ? 1 : 1 - std::exp2(-10 * t);
        case Ease::InBack: return t * t * ((kBack + 1) * t - kBack);
        // Overshoots: at 0.5 the bracket is about -0.351 and the result about 1.088.
        case Ease::OutBack: return 1 - u * u * ((kBack + 1) * u - kBack);
    }
    return t;
}

Tween Tween::Scale(Object& target, Vec2 to, float seconds) {
    return Tweens::Start(What::Scale, target, nullptr, seconds, {target.Scale().x, target.Scale().y}, {to.x, to.y});
}
Tween Tween::Turn(Object& target, float to, float seconds) {
    return Tweens::Start(What::Turn, target, nullptr, seconds, {target.Rotation()}, {to});
}

Tween Tween::Move(Object& target, Vec3 to, float seconds) {
    const Vec3 from = target.LocalPosition();
    return Tweens::Start(What::Move, target, nullptr, seconds, {from.x, from.y, from.z}, {to.x, to.y, to.z});
}
Tween Tween::MoveWorld(Object& target, Vec3 to, float seconds) {
    const Vec3 from = target.Position();
    return Tweens::Start(What::MoveWorld, target, nullptr, seconds, {from.x, from.y, from.z}, {to.x, to.y, to.z});
}
Tween Tween::Jump(Object& target, Vec3 to, float height, int count, float seconds) {
    const Vec3 from = target.LocalPosition();
    const Tween tween =
        Tweens::Start(What::Jump, target, nullptr, seconds, {from.x, from.y, from.z}, {to.x, to.y, to.z});
    Tweens::Get(tween).height = height;
    Tweens::Get(tween).count = std::max(1, count);
    return tween;
}
Tween Tween::Anchored(Rect& target, Vec2 to, float seconds) {
    const Vec2 from = target.AnchoredPosition();
    return Tweens::Start(What::Anchored, target.GetObject(), &target, seconds, {from.x, from.y}, {to.x, to.y});
}
Tween Tween::AnchoredX(Rect& target, float to, float seconds) {
    return Tweens::Start(What::AnchoredX, target.GetObject(), &target, seconds, {target.AnchoredPosition().x}, {to});
}
Tween Tween::AnchoredY(Rect& target, float to, float seconds) {
    return Tweens::Start(What::AnchoredY, target.GetObject(), &target, seconds, {target.AnchoredPosition().y}, {to});
}
Tween Tween::Size(Rect& target, Vec2 to, float seconds) {
    const Vec2 from = target.SizeDelta();
    return Tweens::Start(What::Size, target.GetObject(), &target, seconds, {from.x, from.y}, {to.x, to.y});
}
Tween Tween::Fade(Drawable& target, float alpha, float seconds) {
    return Tweens::Start(What::Fade, target.GetObject(), &target, seconds, {target.colour.a}, {alpha});
}
Tween Tween::Tint(Drawable& target, Colour to, float seconds) {
    return Tweens::Start(What::Tint, target.GetObject(), &target, seconds,
                         {target.colour.r, target.colour.g, target.colour.b, target.colour.a},
                         {to.r, to.g, to.b, to.a});
}
Tween Tween::Value(Object& owner, float from, float to, float seconds, std::function<void(float)> set) {
    const Tween tween = Tweens::Start(What::Value, owner, nullptr, seconds, {from}, {to});
    Tweens::Get(tween).set = std::move(set);
    return tween;
}

Tween& Tween::With(Ease ease) {
    Tweens::Get(*this).ease = ease;
    return *this;
}
Tween& Tween::Unscaled() {
    Tweens::Get(*this).unscaled = true;
    return *this;
}
// Time below zero is the wait: Frame adds to it but applies nothing until it reaches 0. The start
// value stays the one read at creation.
Tween& Tween::After(float seconds) {
    Tweens::Get(*this).passed = -seconds;
    return *this;
}
Tween& Tween::Then(std::function<void()> done) {
    Tweens::Get(*this).done = std::move(done);
    return *this;
}

// Once the tween has ended its handle carries an older life, so this does nothing, even if the
// slot is in use again.
void Tween::Stop() {
    if (tweens[_slot].life == _life) FreeTween(_slot);
}

// Tweens of a rectangle or drawable are found too, since they are stored under its object.
void Tween::Stop(const Object& target) {
    for (size_t i = 0; i < tweens.size(); ++i)
        if (tweens[i].active && tweens[i].target.Get() == &target) FreeTween(int(i));
}

void Tween::Frame() {
    for (size_t i = 0; i < tweens.size(); ++i) {
        Running& t = tweens[i];
        // A tween started in this frame waits for the next one; otherwise a callback's new tween
        // would advance at once in a later slot but not in an earlier one.
        if (!t.active || t.since == Time::frame) continue;
        if (!t.target) {
            FreeTween(int(i));
            continue;
        }
        t.passed += t.unscaled ? Time::unscaledDelta : Time::delta;
        if (t.passed < 0) continue;
        // A long frame may pass the end; the 1 below then lands on the goal. A duration of 0 is
        // over at once and so never reaches the division.
        const bool over = t.passed >= t.seconds;
        const uint32_t life = t.life;
        Apply(t, over ? 1 : t.passed / t.seconds);
        if (!over || tweens[i].life != life) continue;
        // Moved out first because FreeTween clears it. Freeing before the call lets the callback
        // start a tween in this very slot.
        const std::function<void()> done = std::move(tweens[i].done);
        FreeTween(int(i));
        if (done) done();
    }
}

int Tween::Count() {
    return int(std::count_if(tweens.begin(), tweens.end(), [](const Running& t) { return t.active; }));
}

// Frees the slots instead of emptying the deque, so that handles from before still find a slot
// whose life tells them apart.
void Tween::Reset() {
    for (size_t i = 0; i < tweens.size(); ++i)
        if (tweens[i].active) FreeTween(int(i));
}
