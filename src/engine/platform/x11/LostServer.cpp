#include "engine/platform/x11/LostServer.h"

#include <SDL.h>
#include <SDL_syswm.h>

static std::function<void()> listener;  // Xlib has one for the program
static XID ownWindow;

static void Tell() {
    if (listener) listener();
}

static void* FindInXlib(const char* name) {
    void* const library = SDL_LoadObject("libX11.so.6");  // SDL has it open
    return library ? SDL_LoadFunction(library, name) : nullptr;
}

// What is drawn into a window that has gone is a mistake. So is an answer to another program that was closed while it
// pasted from here: that one is forgotten.
void ForgiveMistakes() {
    const auto onMistake = [](Display*, XErrorEvent* mistake) {
        if (mistake->resourceid == ownWindow) Tell();
        return 0;
    };
    if (void* const set = FindInXlib("XSetErrorHandler"))
        reinterpret_cast<void (*)(int (*)(Display*, XErrorEvent*))>(set)(onMistake);
}

void OnLostServer(SDL_Window* window, std::function<void()> lost) {
    SDL_SysWMinfo info{};
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_X11) return;
    void* const instead = FindInXlib("XSetIOErrorExitHandler");
    if (!instead) return;
    listener = std::move(lost);
    using OnExit = void (*)(Display*, void*);
    reinterpret_cast<void (*)(Display*, OnExit, void*)>(instead)(
        info.info.x11.display, [](Display*, void*) { Tell(); }, nullptr);
    // Comes first, and ends the program, too, unless there is another one.
    reinterpret_cast<void (*)(int (*)(Display*))>(FindInXlib("XSetIOErrorHandler"))([](Display*) { return 0; });
    ownWindow = info.info.x11.window;
}

void ForgetLostServer() { listener = nullptr; }
