#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>

#include "engine/sound/Sounds.h"
#include "program/Game.h"
#include "program/PlayScript.h"

namespace {

constexpr const char* kHelp = R"(Usage: play [options]
  --off-screen       draw, but show nothing
  --no-screen        draw nothing: for scripts that take no pictures
  --data DIR         where this player's device and the local services live
  --services DIR     services shared with other players on this machine
  --seed N           the same random numbers every time
  --scene NAME       begin with this scene, without a player: scShowcase
  --language NAME    the device's: English, Korean, Japanese, French, German, Spanish, Simplified, Traditional
  --country CODE     the device's: DE
  --date ISO         where the clocks of device and services start: 2026-06-01T12:00:00Z
  --do STEPS         play by a script (docs/scripts.md): a file, or "wait 5; press Start; picture title"
  --pictures DIR     where a script leaves its pictures; else build/pictures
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

PlayScript ReadScript(const std::string& given) {
    std::error_code tooLong;  // for a file's name
    return std::filesystem::is_regular_file(given, tooLong) ? PlayScript::FromFile(given) : PlayScript(given);
}

}  // namespace

int main(int count, char** words) try {
    Game::Options options{.data = DefaultData(), .screen = Game::Screen::Window};
    std::string steps;
    std::string pictures = "build/pictures";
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
        else if (word == "--no-screen")
            options.screen = Game::Screen::None;
        else if (word == "--scene")
            options.firstScene = value();
        else if (word == "--language")
            options.language = value();
        else if (word == "--country")
            options.country = value();
        else if (word == "--date")
            options.date = value();
        else if (word == "--do")
            steps = value();
        else if (word == "--pictures")
            pictures = value();
        else
            return std::fputs(kHelp, word == "--help" ? stdout : stderr), word == "--help" ? 0 : 2;
    }
    if (steps.empty() && options.screen == Game::Screen::None) throw std::runtime_error("--no-screen wants a script");
    if (!steps.empty()) {  // a script plays the same on every desktop
        if (options.language.empty()) options.language = "English";
        if (options.country.empty()) options.country = "US";
    }
    Game game(options);
    if (!steps.empty()) return ReadScript(steps).Run(game, pictures) ? 0 : 1;
    game.GetPlatform().SetStep(0);
    if (options.screen == Game::Screen::Window) Sounds::OpenDevice();  // a script plays too fast to be listened to
    while (game.Frame()) {
    }
    return 0;
} catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
}
