#pragma once
#include <cstdint>

// The clocks of the running game. Game time stands still at scale 0; real time never does.
struct Time {
    static inline double now = 0;           // seconds of game time since the start
    static inline double real = 0;          // seconds of real time since the start
    static inline float delta = 0;          // of this frame, in game time
    static inline float unscaledDelta = 0;  // of this frame, as if the scale were 1
    static inline float scale = 1;
    static inline int64_t frame = 0;
};
