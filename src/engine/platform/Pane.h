#pragma once
#include <memory>

#include "engine/platform/Platform.h"
#include "engine/rendering/Viewport.h"

struct SDL_Window;

// The desktop's window together with what draws into it: a graphics card, or else the processor.
class Pane {
public:
    // SDL is up by now. Throws std::runtime_error when there is no window to be had.
    static std::unique_ptr<Pane> Open(const WindowSetup& setup, int width, int height);
    virtual ~Pane();

    SDL_Window* GetWindow() const { return _window; }

    // Whether showing can wait for the screen, and does so now: for so many of its refreshes, or none.
    virtual bool WaitForScreen(int refreshes) = 0;
    virtual void Show(DrawList& list, const Viewport& viewport) = 0;
    // The desktop has lost what the window showed.
    virtual void Forget() {}
    // The canvas as RGBA, top row first.
    virtual std::vector<uint8_t> Picture(DrawList& list, const Viewport& viewport) = 0;

protected:
    Pane(const WindowSetup& setup, int width, int height, uint32_t flags);

    SDL_Window* const _window;
};
