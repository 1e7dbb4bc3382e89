#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "engine/Math.h"

enum class Phase { Down, Moved, Still, Up, Cancelled };

// A finger on the screen, or the mouse while its button is down.
struct Pointer {
    int id = 0;
    Phase phase = Phase::Still;
    Vec2 at;  // canvas pixels, from the lower left corner
};

// Letters and digits are their own lower-case character: Key('c').
enum class Key { Back = 27, Enter = 13, Backspace = 8, Tab = 9, Delete = 127, Left = 256, Right, Up, Down, Home, End };

enum class Cursor { Arrow, Hand, Caret };

struct KeyPress {
    Key key;
    bool control = false, shift = false;
    size_t typedBefore = 0;  // bytes of the frame's text that came before this key
};

// What happened since the last frame.
struct Input {
    static constexpr Vec2 kNoMouse{-1, -1};

    std::vector<Pointer> pointers;
    Vec2 mouse = kNoMouse;       // where it hovers
    Vec2 wheel;                  // notches; y grows when the wheel turns away from the hand
    std::vector<KeyPress> keys;  // went down in this frame, or repeat
    std::string typed;           // text of the keyboard or an input method
    std::string composing;       // what an input method has not finished yet
    bool paused = false;         // the machine sleeps: the game stands still until it is back
    bool hidden = false;         // the window is minimised: the game goes on, undrawn and silent
    bool focused = true;
    bool quit = false;

    // Escape is the phone's back key.
    bool WentDown(Key key) const {
        return std::any_of(keys.begin(), keys.end(), [=](const KeyPress& press) { return press.key == key; });
    }
};
