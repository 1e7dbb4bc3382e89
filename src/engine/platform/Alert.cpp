/*
 * Puts up SDL's warning box when the environment names an X11 or Wayland display.
 */
#include "engine/platform/Alert.h"

#include <SDL.h>

void ShowAlert(const std::string& title, const std::string& text) {
    if (std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY"))
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_WARNING, title.c_str(), text.c_str(), nullptr);
}
