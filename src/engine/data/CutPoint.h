#pragma once
#include <functional>

// A moment at which a kill or a dead line can cut the game short: around each write to the device and each message to
// the services. Tests count them, and cut there.
enum class CutPoint { BeforeWrite, AfterWrite, BeforeMessage, Arrived, BeforeAnswer };

inline std::function<void(CutPoint)> onCutPoint;

inline void Reach(CutPoint point) {
    if (onCutPoint) onCutPoint(point);
}
