#include "engine/platform/x11/LostServer.h"

#include <SDL.h>
#include <SDL_syswm.h>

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
}
