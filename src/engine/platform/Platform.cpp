#include "engine/platform/Platform.h"

#include <cassert>
#include <chrono>
#include <fstream>

namespace {

Platform* theOne = nullptr;
int runs = 0;

}  // namespace

Platform::Platform(Folders folders) : folders(std::move(folders)), run(++runs), _before(theOne) {
    theOne = this;
    std::ifstream("/etc/machine-id") >> machine;
    _utcAtStart =
        std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::system_clock::now().time_since_epoch())
            .count();
}

Platform::~Platform() { theOne = _before; }

Platform& Platform::Get() {
    assert(theOne && "nothing made a Platform yet");
    return *theOne;
}

void Platform::BecomeDevice(std::string folder) {
    folders.device = std::move(folder);
    run = ++runs;
}

void Platform::NextFrame() {
    const double real = RealSeconds();
    // No frame takes this long: the machine has slept. The game hears of it before its clock leaps.
    constexpr double kSleep = 10;
    if (!IsStepped() && real - _lastReal > kSleep && !input.paused) {
        _frameSeconds = 0;
        input.paused = true;
        return;
    }
    _frameSeconds = _step > 0 ? _step : real - _lastReal;
    _lastReal = real;
    _seconds += _frameSeconds;
    TakeQueued();
}

void Platform::Advance(double seconds) { _seconds += seconds; }
int64_t Platform::UtcMicroseconds() const { return _utcAtStart + int64_t(_seconds * 1e6); }
void Platform::SetUtcMicroseconds(int64_t now) { _utcAtStart = now - int64_t(_seconds * 1e6); }

// One change of a finger a frame: nobody misses a quick tap. On a slow machine taps may so come late; a key, which may
// say yes to what they have chosen, doesn't overtake them.
void Platform::TakeQueued() {
    auto& now = input.pointers;
    std::erase_if(now, [](const Pointer& p) { return p.phase == Phase::Up || p.phase == Phase::Cancelled; });
    for (Pointer& p : now) p.phase = Phase::Still;

    const size_t beforeKeys = std::exchange(_touchesBeforeKeys, 0);
    size_t kept = 0;
    for (size_t i = 0; i < _touches.size(); ++i) {
        const Pointer touch = _touches[i];
        const auto same = [&](const Pointer& p) { return p.id == touch.id; };
        const auto finger = std::find_if(now.begin(), now.end(), same);
        const bool waits = std::any_of(_touches.begin(), _touches.begin() + kept, same);
        if (!waits && finger == now.end()) {
            if (touch.phase == Phase::Down) now.push_back(touch);
        } else if (!waits && touch.phase != Phase::Down &&
                   (finger->phase == Phase::Still || (finger->phase == Phase::Moved && touch.phase == Phase::Moved))) {
            *finger = touch;
        } else {
            // Some desktops take a touch over for a gesture of their own, and never tell of its end.
            const bool hasEnded = touch.phase == Phase::Down && finger != now.end() && finger->phase == Phase::Still;
            if (!waits && hasEnded) finger->phase = Phase::Cancelled;
            _touches[kept++] = touch;
            if (i < beforeKeys) _touchesBeforeKeys = kept;
        }
    }
    _touches.resize(kept);

    input.mouse = _next.mouse;
    input.wheel = std::exchange(_next.wheel, {});
    input.paused = _next.paused;
    input.hidden = _next.hidden;
    input.focused = _next.focused;
    input.quit = std::exchange(_next.quit, false);
    input.composing = _next.composing;
    input.keys.clear();
    input.typed.clear();
    if (_touchesBeforeKeys > 0) return;
    std::swap(input.keys, _next.keys);
    std::swap(input.typed, _next.typed);
}

void Platform::Touch(Phase phase, Vec2 at, int id) { _touches.push_back({id, phase, at}); }
void Platform::Press(Key key, bool control, bool shift) {
    _next.keys.push_back({key, control, shift, _next.typed.size()});
    _touchesBeforeKeys = _touches.size();
}
void Platform::Type(std::string_view text) {
    _next.typed += text;
    _touchesBeforeKeys = _touches.size();
}
void Platform::Scroll(Vec2 notches) { _next.wheel += notches; }
void Platform::Pause(bool paused) { _next.paused = paused; }
void Platform::Quit() { _next.quit = true; }
