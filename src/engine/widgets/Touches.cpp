#include "engine/widgets/Touches.h"

#include "engine/platform/Platform.h"
#include "engine/scene/Rect.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/view/Canvas.h"
#include "engine/view/CanvasGroup.h"
#include "engine/view/Mask.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Touchable.h"

namespace {

struct {
    bool down = false, isHasty = false;
    int id = 0;
    Touch touch;
    Ref<Object> hit, pressed;
    Ref<Touchable> drags;
} finger;

// Whoever taps on within this many seconds has not looked again.
constexpr double kHaste = 0.5;

struct {
    double time = -kHaste, repeated = -kHaste;  // in vain
    Vec2 at;
    Ref<Object> pressed;
    bool isCovered = false;  // by what has come up since
} lastTap;

struct {
    double time = -kHaste, taken = -kHaste;
    bool isHasty = false;
    Ref<Object> pressed;
} lastEnter;

// A key that does nothing here: Tab or an arrow to another button, a digit of some number, words for another window.
double lastIdleKey = -kHaste;

// When the window has come to the front.
struct {
    double time = -kHaste;
    bool isThere = true;
} front;

struct {
    double time = -kHaste;
    Ref<Object> widget;  // that would undo them
} news;

std::vector<Ref<Object>> ending;

struct {
    int64_t frame = 0;
    Ref<Object> canvas;  // goes with its world, whose frames are counted
} coverAsked;

bool IsCoverAwaited() {
    constexpr int64_t kFramesToCover = 4;  // at first it lets touches through
    return coverAsked.canvas && Time::frame <= coverAsked.frame + kFramesToCover;
}

bool IsEnding(const Object& object) {
    return std::ranges::any_of(ending, [&](const Ref<Object>& end) { return end && object.IsInside(*end); });
}

// Tests start the game several times, each with a clock of its own.
void ForgetOtherRuns() {
    static int run = 0;
    if (std::exchange(run, Platform::Get().run) == Platform::Get().run) return;
    lastTap = {};
    lastEnter = {};
    lastIdleKey = -kHaste;
    front = {};
    news = {};
}

// While the machine stumbles, nobody can look again: a frame counts for a tenth of a second at most.
void ForgiveStumble() {
    constexpr double kLongestFrame = 0.1;
    const double stumble = std::max(0., Platform::Get().FrameSeconds() - kLongestFrame);
    for (double* time :
         {&lastTap.time, &lastTap.repeated, &lastEnter.time, &lastEnter.taken, &lastIdleKey, &front.time, &news.time})
        *time += stumble;
}

bool Covers(const Object& object, Vec2 at) {
    const Rect* rect = object.FindRect();
    return rect && rect->Local().Has(object.ToWorld().Inverse()(at));
}

// Front to back: the last child first, children before their parent.
Object* FindIn(Object& object, Vec2 at) {
    bool stops = false;
    for (const auto& c : object.Components()) {
        if (!c->IsRunning()) continue;
        if (const auto* group = dynamic_cast<CanvasGroup*>(c.get()); group && !group->takesInput) return nullptr;
        if (dynamic_cast<Mask*>(c.get()) && !Covers(object, at)) return nullptr;
        const auto* drawable = dynamic_cast<Drawable*>(c.get());
        stops |= drawable ? drawable->StopsTouches() : dynamic_cast<Touchable*>(c.get()) != nullptr;
    }
    const auto& children = object.Children();
    for (size_t i = children.size(); i-- > 0;) {
        if (!children[i]->IsActive() || children[i]->Find<Canvas>()) continue;  // canvases are asked by their order
        if (Object* found = FindIn(*children[i], at)) return found;
    }
    return stops && Covers(object, at) ? &object : nullptr;
}

template <class Call>
void Tell(Object* object, const Call& call) {
    if (!object) return;
    for (size_t i = 0; i < object->Components().size(); ++i)
        if (auto* widget = dynamic_cast<Touchable*>(object->Components()[i].get());
            widget && widget->IsRunning() && widget->interactable)
            call(*widget);
}

Object* WithTouchable(Object* object) {
    while (object && !object->Find<Touchable>()) object = object->Parent();
    return object;
}

bool Is(bool Touchable::*trait, Object* object) {
    bool is = false;
    Tell(object, [&](const Touchable& w) { is = is || w.*trait; });
    return is;
}

bool IsRecent(double time) {
    const double since = Platform::Get().Seconds() - time;
    return since >= 0 && since < kHaste;
}

bool IsRolling(Object* object) {
    bool rolls = false;
    for (; object && !rolls; object = object->Parent())
        Tell(object, [&](const Touchable& w) { rolls = rolls || w.IsRolling(); });
    return rolls;
}

void EndPress() {
    Object* pressed = std::exchange(finger.pressed, nullptr);
    Tell(pressed, [](Touchable& w) { w.OnExit(); });
}

// The click that brings the window to the front counts, but pays for nothing, nor does the second of a double one: the
// page may have been open for hours.
void SpareWhatCosts() {
    if (!IsRecent(front.time) || !Is(&Touchable::costs, finger.pressed)) return;
    EndPress();
    finger.isHasty = true;
}

void StartDrag() {
    float most = 0;
    const Vec2 way = finger.touch.at - finger.touch.start;
    for (Object* o = finger.hit; o; o = o->Parent())
        Tell(o, [&](Touchable& w) {
            const float wish = w.DragWish(way);
            if (wish <= most) return;
            most = wish;
            finger.drags = w;
        });
    if (!finger.drags) return;
    EndPress();
    if (finger.drags) finger.drags->OnDragStart(finger.touch);
}

// Whether the finger taps on where it was.
bool IsRepeated(Vec2 at) {
    return (IsRecent(lastTap.time) || IsRecent(lastTap.repeated)) &&
           (at - lastTap.at).Length() <= Platform::Get().dragThreshold;
}

void Down(const Pointer& pointer) {
    const bool isHasty = Touches::IsHasty(pointer.at);
    if (isHasty) lastTap.repeated = Platform::Get().Seconds();
    finger = {.down = true, .isHasty = isHasty, .id = pointer.id, .touch = {pointer.at, pointer.at, {}}};
    finger.hit = IsCoverAwaited() ? nullptr : Touches::Find(pointer.at);
    finger.pressed = isHasty || IsRolling(finger.hit) ? nullptr : WithTouchable(finger.hit);
    SpareWhatCosts();
    Tell(finger.pressed, [](Touchable& w) { w.OnPress(finger.touch); });
}

void Move(const Pointer& pointer) {
    finger.touch.moved = pointer.at - finger.touch.at;
    finger.touch.at = pointer.at;
    if (finger.drags) return finger.drags->OnDrag(finger.touch);
    if ((finger.touch.at - finger.touch.start).Length() > Platform::Get().dragThreshold) StartDrag();
    if (finger.pressed && !finger.drags && WithTouchable(Touches::Find(pointer.at)) != finger.pressed) EndPress();
}

void Up(bool cancelled) {
    finger.down = false;
    Touchable* drags = std::exchange(finger.drags, nullptr);
    if (drags) drags->OnDragEnd();
    if (cancelled) EndPress();
    const Ref<Object> pressed = std::exchange(finger.pressed, nullptr);
    // While the game waits for an answer, nothing is there to be pressed: who taps on means what they did before.
    const bool goesOn = !pressed && IsRepeated(finger.touch.at);
    if (!drags && !finger.isHasty)
        lastTap = {Platform::Get().Seconds(), -kHaste, finger.touch.at, goesOn ? lastTap.pressed : pressed};
    Tell(pressed, [](Touchable& w) { w.OnRelease(); });
    Tell(pressed, [](Touchable& w) { w.OnClick(); });
}

}  // namespace

Object* Touches::Find(Vec2 at) {
    const std::vector<Canvas*> canvases = Canvas::All();
    for (Canvas* canvas : canvases)
        if (Object* found = FindIn(canvas->GetObject(), at)) return found;
    return nullptr;
}

Object* Touches::Held() { return finger.down ? finger.hit.Get() : nullptr; }

bool Touches::IsDragging() { return finger.drags.Get() != nullptr; }

void Touches::AwaitCover() {
    const std::vector<Canvas*> canvases = Canvas::All();
    if (!canvases.empty()) coverAsked = {Time::frame, canvases.front()->GetObject()};
}

void Touches::NoteCover() { lastTap.isCovered = true; }

void Touches::Forget(const Object& object) {
    const auto isThere = [&](const Object* pressed) { return pressed && pressed->IsInside(object); };
    if (isThere(finger.pressed)) EndPress();
    if (isThere(lastTap.pressed)) lastTap.pressed = nullptr;
    if (isThere(lastEnter.pressed)) lastEnter.pressed = nullptr;
    std::erase_if(ending, [&](const Ref<Object>& end) { return !end || end == &object; });
}

void Touches::NoteEnd(Object& object) {
    if (finger.pressed && finger.pressed->IsInside(object)) EndPress();
    std::erase(ending, nullptr);
    ending.emplace_back(object);
}

void Touches::NoteNews(Object& widget) { news = {Platform::Get().Seconds(), widget}; }

bool Touches::IsHasty(Vec2 at) {
    if (IsCoverAwaited()) return true;
    Object* wanted = WithTouchable(Find(at));
    if (IsRecent(news.time) && wanted && wanted == news.widget) return true;
    if (wanted && IsEnding(*wanted)) return true;
    if (!IsRepeated(at)) return false;
    if (Is(&Touchable::flips, wanted)) return true;
    // What costs waits until the finger has rested.
    return wanted != lastTap.pressed &&
           ((IsRecent(lastTap.time) && lastTap.isCovered) || Is(&Touchable::costs, wanted));
}

bool Touches::TakesEnter(Object& wanted) {
    if (IsEnding(wanted)) return false;
    if ((IsRecent(lastIdleKey) || IsRecent(front.time)) && Is(&Touchable::costs, &wanted)) return false;
    if (lastEnter.pressed != &wanted &&
        (IsRecent(lastEnter.taken) || (lastEnter.isHasty && Is(&Touchable::costs, &wanted))))
        return false;
    lastEnter.taken = lastEnter.time;
    lastEnter.pressed = wanted;
    if (finger.down) Up(true);  // or a slider would move on under the question that has told its number
    return true;
}

void Touches::Frame() {
    ForgetOtherRuns();
    ForgiveStumble();
    Input& input = Platform::Get().input;
    if (!std::exchange(front.isThere, input.focused) && input.focused) {
        front.time = Platform::Get().Seconds();
        SpareWhatCosts();  // some desktops tell of the click first
    }
    const auto ours = [](const Pointer& p) { return p.id == finger.id; };
    if (finger.down && std::none_of(input.pointers.begin(), input.pointers.end(), ours))
        Up(true);  // the platform has changed
    for (const Pointer& pointer : input.pointers) {
        if (!finger.down && pointer.phase == Phase::Down)
            Down(pointer);
        else if (!finger.down || pointer.id != finger.id)
            continue;
        else if (pointer.phase == Phase::Up || pointer.phase == Phase::Cancelled) {
            if (pointer.at != finger.touch.at) Move(pointer);
            Up(pointer.phase == Phase::Cancelled);
        } else if (pointer.phase == Phase::Moved)
            Move(pointer);
    }
    if (input.WentDown(Key::Enter)) {
        lastEnter.isHasty = IsRecent(lastEnter.time);
        lastEnter.time = Platform::Get().Seconds();
    }
    InputField::TakeKeys(input);
    const auto isIdle = [](const KeyPress& press) { return press.key != Key::Enter && press.key != Key::Back; };
    if (std::ranges::any_of(input.keys, isIdle)) lastIdleKey = Platform::Get().Seconds();
    if (input.wheel == Vec2{}) return;
    bool taken = false;
    for (Object* o = Find(input.mouse); o && !taken; o = o->Parent())
        Tell(o, [&](Touchable& w) { taken = taken || w.OnWheel(input.wheel); });
}
