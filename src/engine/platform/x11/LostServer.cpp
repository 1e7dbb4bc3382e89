#include "engine/platform/x11/LostServer.h"

#include <SDL.h>
#include <SDL_syswm.h>

#include <utility>

void OnLostServer(SDL_Window* window, void (*lost)(_XDisplay*, void* self), void* self) {
    SDL_SysWMinfo info{};
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_X11) return;
    void* const library = SDL_LoadObject("libX11.so.6");  // SDL has it open
    const auto find = [library](const char* name) { return library ? SDL_LoadFunction(library, name) : nullptr; };
    void* const instead = find("XSetIOErrorExitHandler");
    if (!instead) return;
    reinterpret_cast<void (*)(Display*, decltype(lost), void*)>(instead)(info.info.x11.display, lost, self);
    // Comes first, and ends the program, too, unless there is another one.
    reinterpret_cast<void (*)(int (*)(Display*))>(find("XSetIOErrorHandler"))([](Display*) { return 0; });
    // What is drawn into a window that has gone is a mistake, which ends the program as well.
    static std::pair<decltype(lost), void*> listener;
    listener = {lost, self};
    const auto tell = [](Display* display, XErrorEvent*) {
        listener.first(display, listener.second);
        return 0;
    };
    reinterpret_cast<void (*)(int (*)(Display*, XErrorEvent*))>(find("XSetErrorHandler"))(tell);
}
