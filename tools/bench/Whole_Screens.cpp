// Every screen is opened the way a player does it: by the tours.

#include <filesystem>
#include <fstream>
#include <sstream>

#include "Bench.h"
#include "Whole.h"
#include "engine/drawing/Unpackers.h"
#include "foundation/utils/AssetManager.h"
#include "program/PlayScript.h"
#include "ui/ZO_DialogManager.h"

namespace {

std::filesystem::path ProjectFolder() { return DataFolder() + "/../.."; }

// Prints what each frame takes in which a dialog comes or is filled by a late answer.
class TimedGame final : public Game {
public:
    TimedGame(const Options& options, bool unpacks) : Game(options) { _onlooker.unpacks = unpacks; }

    bool Frame() override {
        bool goesOn = false;
        const double time = MillisecondsOnce([&] {
            goesOn = Game::Frame();
            _onlooker.Look();
        });
        _onlooker.pixels.clear();
        NoticeNewDialog();
        if (_framesLeft-- > 0)
            std::printf("frame %s %d %d %g\n", _dialog.c_str(), _openings[_dialog], ++_printed, time);
        return goesOn;
    }

private:
    void NoticeNewDialog() {
        if (!_dialogs) _dialogs = World::FindComponent<ZO_DialogManager>();
        const std::vector<std::string> open = _dialogs ? _dialogs->OpenNames() : std::vector<std::string>();
        for (const std::string& name : open) {
            if (std::ranges::count(_open, name) > 0) continue;
            constexpr int kFramesOfOpening = 10;
            _framesLeft = kFramesOfOpening;
            ++_openings[_dialog = name];
        }
        if (std::ranges::count(open, _dialog) == 0) _framesLeft = 0;
        _open = open;
    }

    static inline Onlooker _onlooker;  // whose list has grown by the second time, as a running game's has
    Ref<ZO_DialogManager> _dialogs;
    std::vector<std::string> _open;
    std::string _dialog;
    int _framesLeft = 0;
    static inline int _printed = 0;
    static inline std::map<std::string, int> _openings;
};

// As tools/tour plays it.
Game::Options OptionsOfTour(const std::string& file) {
    Game::Options options{.residents = true};
    const std::map<std::string, std::string*> values = {
        {"--date", &options.date}, {"--country", &options.country}, {"--scene", &options.firstScene}};
    std::ifstream in(file);
    for (std::string word; in >> word;)
        if (values.contains(word)) in >> *values.at(word);
    return options;
}

constexpr double kFirst = 12, kAgain = 3;  // milliseconds
constexpr int kMostRuns = 3;

struct OpeningTimes {
    double first = 0, again = 0;  // the longest frame of each
};

// The same frames come in each run, and the best run of each counts: other programs disturb single frames a lot.
void TimeTour(const std::string& file, std::map<std::string, OpeningTimes>& dialogs) {
    std::map<std::tuple<std::string, int, int>, double> frames;
    const auto isOver = [](const auto& frame) {
        return frame.second > (std::get<1>(frame.first) == 1 ? kFirst : kAgain);
    };
    for (int run = 0; run == 0 || (run < kMostRuns && std::ranges::any_of(frames, isOver)); ++run) {
        std::istringstream printed(RunApart("tour", file));
        for (std::string word, dialog; printed >> word;) {
            int opening = 0, frame = 0;
            double time = 0;
            if (word != "frame" || !(printed >> dialog >> opening >> frame >> time)) continue;
            double& best = frames.try_emplace({dialog, opening, frame}, time).first->second;
            best = std::min(best, time);
        }
    }
    for (const auto& [key, time] : frames) {
        const auto& [dialog, opening, frame] = key;
        double& longest = opening == 1 ? dialogs[dialog].first : dialogs[dialog].again;
        longest = std::max(longest, time);
    }
}

}  // namespace

// Twice, so that each dialog has a second time. A new game forgets the pages that a running one would still have.
APART(tour) {
    // Whether it passes is the business of tools/tour; here only the dialogs that it then misses are told.
    if (!std::freopen("/dev/null", "w", stderr)) return;
    needsReadyPixels = true;
    for (const bool isFirst : {true, false}) {
        TimedGame game(OptionsOfTour(argument), isFirst);
        PlayScript::FromFile(argument).Run(game);
    }
}

APART(made) {
    Game game({.firstScene = "scEmpty"});
    const auto make = [&] { Template::Find(AssetManager::DialogPath + argument)->MakeHidden(World::SceneRoot()); };
    std::printf("%g", MillisecondsOnce(make));
}

void MeasureScreens() {
    std::map<std::string, OpeningTimes> dialogs;
    for (const auto& tour : std::filesystem::directory_iterator(ProjectFolder() / "tests/play/tours"))
        if (tour.is_regular_file()) TimeTour(tour.path(), dialogs);
    for (const auto& [name, times] : dialogs) {
        Measure((name + ": its longest frame at first, in ms").c_str(), kFirst, times.first);
        Measure((name + ": and afterwards").c_str(), kAgain, times.again);
    }
    for (const auto& file : std::filesystem::recursive_directory_iterator(ProjectFolder() / "assets/templates"))
        if (const std::string name = file.path().stem(); name.starts_with("Popup") && !dialogs.contains(name))
            Measure((name + ", which no tour opens: read and made").c_str(), kFirst, std::stod(RunApart("made", name)));
}
