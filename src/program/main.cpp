/*
 * Turns the command line into Wishes, starts the Game with them and lets one of three drive it: a
 * monkey, a script or the player in real time. ReadWishes only collects and checks words; Play
 * decides what they mean together. Failures travel as exceptions up to PlayOrAlert or main, which
 * turn them into a message and an exit code.
 */
#include <unistd.h>

#include <charconv>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/platform/Alert.h"
#include "engine/sound/Sounds.h"
#include "program/Game.h"
#include "program/PlayScript.h"
#include "program/monkey/Company.h"
#include "program/monkey/Monkey.h"
#include "settings/AudioManager.h"

namespace {

constexpr const char* kHelp = R"(Usage: play [options]
  --off-screen       draw, but show nothing
  --no-screen        draw nothing: for scripts that take no pictures
  --drawing WHO      card or processor; else the graphics card, if there is one
  --data DIR         where this player's device and the local services live
  --services DIR     services shared with other players on this machine
  --seed N           the same random numbers every time
  --scene NAME       begin with this scene, without a player: scShowcase
  --language NAME    the device's, as a column of assets/text/texts.csv is called: German
  --country CODE     the device's: DE
  --date ISO         where the clocks of device and services start: 2026-06-01T12:00:00Z
  --do STEPS         play by a script (docs/scripts.md): a file, or "wait 5; press Start; picture title"
  --pictures DIR     where a script leaves its pictures; else build/pictures
  --monkey MIN FILE  play at random for so many minutes, and write the steps into the file (tools/monkey)
  --staying          the monkey never closes the game, and weighs its memory
  --cuts             the monkey's game is cut short all the time
  --company I N      the monkey is the I-th of N on the same services, from 0
)";

// Throws for an empty text, a leading minus or a number beyond 64 bits, since the type is unsigned
// and from_chars reports overflow as an error.
uint64_t NumberOf(const std::string& text) {
    uint64_t number = 0;
    if (std::from_chars(text.data(), text.data() + text.size(), number).ec != std::errc())
        throw std::runtime_error(text + " is no number");
    return number;
}

Drawing DrawingOf(const std::string& text) {
    if (text != "card" && text != "processor") throw std::runtime_error("--drawing wants card or processor");
    return text == "card" ? Drawing::Card : Drawing::Processor;
}

PlayScript ReadScript(const std::string& given) {
    // Steps written on the command line can be longer than a path may be. With the error code,
    // is_regular_file then answers false instead of throwing, and the text is taken as the script
    // itself.
    std::error_code tooLong;  // for a file's name
    PlayScript script =
        std::filesystem::is_regular_file(given, tooLong) ? PlayScript::FromFile(given) : PlayScript(given);
    script.proofreads = true;
    return script;
}

struct Wishes {
    Game::Options game{.data = SaveFolder(), .screen = Game::Screen::Window};
    std::string steps;
    std::string pictures = "build/pictures";
    double monkeyMinutes = 0;
    std::string monkeyScript;
    bool monkeyStays = false, monkeyIsCut = false;
    // A size of 0 means that the monkey plays without a company.
    int placeInCompany = 0, companySize = 0;
};

// None when a word is no option.
std::optional<Wishes> ReadWishes(int count, char** words) {
    Wishes wishes;
    // Options that just store a text need only a row here. The pointers lead into wishes, so it
    // must stay where it is while the loop runs.
    const std::map<std::string, std::string*> texts = {{"--data", &wishes.game.data},
                                                       {"--services", &wishes.game.services},
                                                       {"--scene", &wishes.game.firstScene},
                                                       {"--language", &wishes.game.language},
                                                       {"--country", &wishes.game.country},
                                                       {"--date", &wishes.game.date},
                                                       {"--do", &wishes.steps},
                                                       {"--pictures", &wishes.pictures}};
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        // Moves i on to the next word, so the loop doesn't take the value for an option: with
        // "--data x --cuts", the word after x is read next. As word is a copy, the message still
        // names the option.
        const auto value = [&]() -> std::string {
            if (++i >= count) throw std::runtime_error(word + " wants a value");
            return words[i];
        };
        if (texts.contains(word)) {
            *texts.at(word) = value();
        } else if (word == "--off-screen" || word == "--no-screen") {
            wishes.game.screen = word == "--off-screen" ? Game::Screen::OffScreen : Game::Screen::None;
        } else if (word == "--drawing") {
            wishes.game.drawing = DrawingOf(value());
        } else if (word == "--seed") {
            wishes.game.seed = NumberOf(value());
        } else if (word == "--monkey") {
            // Each call of value() takes one more word, so these two statements must stay in the
            // order that the help gives.
            wishes.monkeyMinutes = double(NumberOf(value()));
            wishes.monkeyScript = value();
        } else if (word == "--staying") {
            wishes.monkeyStays = true;
        } else if (word == "--cuts") {
            wishes.monkeyIsCut = true;
        } else if (word == "--company") {
            wishes.placeInCompany = int(NumberOf(value()));
            wishes.companySize = int(NumberOf(value()));
        } else {
            // --help ends up here too, as it is not among the options above; main tells it from a
            // mistyped word.
            return std::nullopt;
        }
    }
    // Done after the loop, so that the default data folder goes through it as well as a given one.
    for (std::string* folder : {&wishes.game.data, &wishes.game.services}) *folder = NamedFolder(*folder);
    return wishes;
}

bool PlayAsMonkey(Game& game, const Wishes& wishes) {
    // Appends, so the steps of an earlier run into the same file are kept.
    std::ofstream script(wishes.monkeyScript, std::ios::app);
    // Stands before the monkey, which gets a pointer to it, and so is destroyed after it. Its
    // destructor then releases the games that wait for this one.
    std::optional<Company> company;
    if (wishes.companySize > 0)
        company.emplace(wishes.game.services + "/clocks", wishes.placeInCompany, wishes.companySize);
    Monkey monkey(game, wishes.game.seed, script,
                  {.company = company ? &*company : nullptr, .stays = wishes.monkeyStays, .cuts = wishes.monkeyIsCut});
    const bool passed = monkey.Play(wishes.monkeyMinutes);
    monkey.Report();
    return passed;
}

// Only this is listened to: a script plays too fast. Minimised or silent, as in power saving, the game lets go
// of the sound device: mixing silence costs more than the fight.
void PlayInRealTime(Game& game, bool hasSound) {
    game.GetPlatform().SetStep(0);
    // The device is opened or closed only when this changes, not at each frame. A game that starts
    // hidden never opens it until it is shown.
    bool isHeard = false;
    do {
        const bool isSilent = AudioManager::MusicVolume() == 0 && AudioManager::SoundVolume() == 0;
        const bool shouldBeHeard = hasSound && !isSilent && !game.GetPlatform().input.hidden;
        if (shouldBeHeard && !isHeard) Sounds::OpenDevice();
        if (isHeard && !shouldBeHeard) Sounds::CloseDevice();
        isHeard = shouldBeHeard;
    } while (game.Frame());
}

bool Play(Wishes wishes) {
    Game::Options& options = wishes.game;
    // Both a script and a monkey count as scripted; only without them does the loop in real time
    // run.
    const bool isScripted = !wishes.steps.empty() || wishes.monkeyMinutes > 0;
    if (!isScripted && options.screen == Game::Screen::None) throw std::runtime_error("--no-screen wants a script");
    if (isScripted) {  // a script plays the same on every desktop
        if (options.language.empty()) options.language = "English";
        if (options.country.empty()) options.country = "US";
    }
    if (!std::filesystem::exists(DataFolder() + "/pictures"))
        throw std::runtime_error("Wildpact can't find its data in " + DataFolder() + ".");

    // The options must be complete by now, language and country included.
    Game game(options);
    // The monkey goes first: if --do is given as well, its steps are not played.
    if (wishes.monkeyMinutes > 0) return PlayAsMonkey(game, wishes);
    if (isScripted) return ReadScript(wishes.steps).Run(game, wishes.pictures);
    // Off the screen, a game without a script runs in real time but without sound.
    PlayInRealTime(game, options.screen == Game::Screen::Window);
    return true;
}

// Who starts the game from the desktop sees no terminal.
bool PlayOrAlert(const Wishes& wishes) try { return Play(wishes); } catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    // The alert is only for a window without a terminal behind it and without --do; in other cases
    // the message on stderr must do.
    if (wishes.game.screen == Game::Screen::Window && !isatty(STDERR_FILENO) && wishes.steps.empty())
        ShowAlert("Wildpact", e.what());
    return false;
}

}  // namespace

// Answers 0 for success or a wish for help, 1 for a failure and 2 for a word that is no option.
int main(int count, char** words) try {
    if (const std::optional<Wishes> wishes = ReadWishes(count, words)) return PlayOrAlert(*wishes) ? 0 : 1;
    // Looks through all the words, as reading stopped at the first unknown one, which may stand
    // before --help.
    const bool hasAsked = std::ranges::count(words, words + count, std::string_view("--help")) > 0;
    std::fputs(kHelp, hasAsked ? stdout : stderr);
    return hasAsked ? 0 : 2;
} catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
}
