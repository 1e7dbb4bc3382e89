#include <SDL.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

#include "Bench.h"

// What no program with a picture can do without: the window and its OpenGL, cleared once.
APART(bareWindow) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_Init(SDL_INIT_VIDEO);
    SDL_Window* const window = SDL_CreateWindow("", 0, 0, 1280, 720, SDL_WINDOW_OPENGL);
    SDL_Renderer* const renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    if (!renderer) std::exit(1);
    SDL_RenderClear(renderer);
    SDL_RenderPresent(renderer);
    SDL_Quit();
}

// The game as people start it, up to its first picture: drawn, written to a file, and all cleaned up.
MEASURES(start) {
    const std::filesystem::path self = std::filesystem::read_symlink("/proc/self/exe");
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("bench-start-" + std::to_string(getpid()));
    const auto run = [](const std::string& command) {
        if (std::system(command.c_str()) != 0) std::exit(1);
    };
    const std::string game = self.parent_path() / "wildpact", picture = folder / "first.png";
    const double ratio =
        Ratio([&] { run(game + " --off-screen --data '" + folder.string() + "' --do 'picture " + picture + "'"); },
              [&] { RunApart("bareWindow"); });
    std::filesystem::remove_all(folder);
    Measure("from the command to the first picture, to a bare window", 2, ratio);
}
