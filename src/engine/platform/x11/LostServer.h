#pragma once
#include <functional>

struct SDL_Window;

// Xlib ends the program at any mistake, also at that of a graphics driver which doesn't work, as after its upgrade
// until the machine starts anew. From now on, what was asked for only fails.
void ForgiveMistakes();

// A logout takes the X server away, or under Wayland first the window, and Xlib then ends the program in the midst of
// whatever it does. Instead, `lost` is called, and what is asked of the server from then on comes back empty.
void OnLostServer(SDL_Window* window, std::function<void()> lost);
void ForgetLostServer();  // nobody is called any more
