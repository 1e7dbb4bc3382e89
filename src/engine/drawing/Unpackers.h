#pragma once
#include <functional>
#include <future>
#include <vector>

// Runs the work soon, on one of a few threads that stay: starting one takes a frame as long as unpacking a page does.
std::future<void> UnpackAside(std::function<void()> work);

// Clear pixels for a page of letters, or none when they are used up for the moment. The threads keep two ready, because
// the system takes longer to hand out fresh memory than a frame can wait.
std::vector<uint8_t> TakeReadyPixels();
// Without a window nobody waits for a frame, and a script may split its process: only whoever measures frames asks.
inline bool needsReadyPixels = false;
