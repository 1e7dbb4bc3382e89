#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/sound/Sounds.h"
#include "program/Game.h"
#include "program/PlayScript.h"

namespace {

constexpr const char* kHelp = R"(Usage: play [options]
  --off-screen       draw, but show nothing
  --data DIR         where this player's device and the local services live
  --services DIR     services shared with other players on this machine
  --seed N           the same random numbers every time
  --do STEPS         play by a script, as fast as possible: a file, or "wait 5; press Start; picture x.png"
)";

std::string DefaultData() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    return data && *data ? std::string(data) + "/wildpact" : std::string(home ? home : ".") + "/.local/share/wildpact";
}

uint64_t NumberOf(const std::string& text) {
    uint64_t number = 0;
    if (std::from_chars(text.data(), text.data() + text.size(), number).ec != std::errc())
        throw std::runtime_error(text + " is no number");
    return number;
}

std::string ReadSteps(const std::string& given) {
    std::error_code tooLong;  // for a file's name
    if (!std::filesystem::is_regular_file(given, tooLong)) return given;
    std::ifstream file(given);
    std::stringstream all;
    all << file.rdbuf();
    return all.str();
}

}  // namespace

int main(int count, char** words) try {
    Game::Options options{.data = DefaultData(), .screen = Game::Screen::Window};
    std::string steps;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        const auto value = [&]() -> std::string {
            if (++i >= count) throw std::runtime_error(word + " wants a value");
            return words[i];
        };
        if (word == "--off-screen")
            options.screen = Game::Screen::OffScreen;
        else if (word == "--data")
            options.data = value();
        else if (word == "--services")
            options.services = value();
        else if (word == "--seed")
            options.seed = NumberOf(value());
        else if (word == "--do")
            steps = ReadSteps(value());
        else
            return std::fputs(kHelp, word == "--help" ? stdout : stderr), word == "--help" ? 0 : 2;
    }
    Game game(options);
    if (!steps.empty()) return PlayScript(steps).Run(game) ? 0 : 1;
    game.GetPlatform().SetStep(0);
    if (options.screen == Game::Screen::Window) Sounds::OpenDevice();  // a script plays too fast to be listened to
    while (game.Frame()) {
    }
    return 0;
} catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
}
