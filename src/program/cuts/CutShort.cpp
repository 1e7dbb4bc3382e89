#include "program/cuts/CutShort.h"

#include <unistd.h>

#include <fstream>

#include "engine/data/CutPoint.h"
#include "foundation/app/SceneController.h"
#include "program/Game.h"
#include "program/InReach.h"
#include "program/PlayScript.h"
#include "program/cuts/Account.h"
#include "program/cuts/OwnProcess.h"
#include "services/Services.h"
#include "ui/ZO_DialogManager.h"

namespace fs = std::filesystem;

namespace {

constexpr double kKeptAtOnce = 1;  // seconds after which nothing that was shown may be lost to a kill
constexpr double kOutage = 60;

void Rest(Game& game) {
    for (int i = 0; i < 10 && !ZO_DialogManager::Instance()->IsEmpty(); ++i) {
        ZO_DialogManager::Instance()->CloseAllPopUp();
        game.Advance(1);
    }
    game.Advance(5);
}

// To the bare fight, whatever is asked on the way.
void SignIn(Game& game) {
    game.Advance(2);
    for (int patience = 0; SceneController::NowScene() != GameScenes::scGame; ++patience) {
        if (patience > 600) throw std::runtime_error("nobody gets into the game");
        for (const char* button : {"GoOnHere", "Start", "SignIn", "toggleAllAgree", "startButton", "acceptButton"})
            if (FindInReach(button)) PlayScript(Format("maybe press {0}", button)).Run(game);
        game.Advance(0.2);
    }
    game.Advance(6);
    Rest(game);
}

class Trial {
public:
    Trial(Game& game, CutEnd end, const std::string& steps) : _game(game), _end(end), _script(steps) {}

    std::string Run(int moment) {
        const int64_t day = Today();  // a new one brings and takes a lot
        _game.restsFight = true;
        _game.Close();
        if (std::string fault = InOwnProcess(_folder / "log", [this] { Rehearse(); }); !fault.empty()) return fault;
        std::string moments;
        std::ifstream(_folder / "moments") >> moments;
        if (moments.empty()) return "nothing is on its way";
        moment %= int(moments.size());

        if (std::string fault = InOwnProcess(_folder / "log", [&] { Perform(moment); }); !fault.empty()) return fault;
        double seconds = 0;
        std::ifstream(_folder / "seconds") >> seconds;
        _game.GetPlatform().Advance(seconds - _game.GetPlatform().Seconds());
        const std::string wrong = Return(moments[moment] == kShown);
        return wrong.empty() || Today() != day ? ""
                                               : Format("cut at moment {0} of {1}: {2}", moment, moments.size(), wrong);
    }

private:
    static constexpr char kShown = 'S', kOther = '-';

    int64_t Today() const { return _game.GetPlatform().UtcMicroseconds() / 86'400'000'000; }
    double Now() const { return _game.GetPlatform().Seconds(); }

    void Play(const std::function<bool()>& isOver) {
        for (const PlayScript::Step& step : _script.Steps()) {
            if (isOver()) return;
            if (!PlayScript(step.text).Run(_game, "/dev/null") && !isOver())
                throw std::runtime_error("it can't be played");
        }
    }

    void Rehearse() {
        _game.MoveToCopy(_folder / "copy");
        StartAtRest(_game);
        Save(ReadAccount(), _folder / "before");
        struct Moment {
            double at, since;
            Account shown;
        };
        std::vector<Moment> moments;
        onCutPoint = [&](CutPoint) {
            Account shown = ReadAccount();
            const bool isNew = moments.empty() || moments.back().shown != shown;
            moments.push_back({Now(), isNew ? Now() : moments.back().since, std::move(shown)});
        };
        Play([] { return false; });
        Rest(_game);
        onCutPoint = nullptr;
        const Account after = ReadAccount();
        Save(after, _folder / "after");
        std::ofstream out(_folder / "moments");
        for (const Moment& moment : moments)
            out << (moment.shown == after && moment.at - moment.since >= kKeptAtOnce ? kShown : kOther);
    }

    void Perform(int moment) {
        StartAtRest(_game);
        int passed = 0;
        onCutPoint = [&](CutPoint) {
            if (passed++ != moment) return;
            if (_end == CutEnd::Killed || _end == CutEnd::Elsewhere) Vanish();
            Services::Get().network.reachable = false;
            if (_end == CutEnd::Closed) _game.GetPlatform().Quit();
        };
        Play([&] { return passed > moment; });
        Rest(_game);
        if (passed <= moment) throw std::runtime_error("it went another way");
        if (_end == CutEnd::Offline) {
            _game.Advance(kOutage);
            Services::Get().network.reachable = true;
            _game.Advance(kOutage);
            Rest(_game);
        }
        Save(ReadAccount(), _folder / "shown");
        if (_end == CutEnd::Offline) _game.Close();
        Vanish();
    }

    // All that is left is on the disk.
    [[noreturn]] void Vanish() {
        std::ofstream(_folder / "seconds") << std::fixed << Now();
        _exit(0);
    }

    std::string Return(bool mustBeDone) {
        const Account shown = LoadAccount(_folder / "shown");
        const Account after = LoadAccount(_folder / "after");
        std::string wrong;
        if (_end == CutEnd::Elsewhere) {
            const std::string home = _game.DeviceName();
            ShareGamesAccount("tablet");
            _game.RestartOnDevice("tablet");
            SignIn(_game);
            const Account there = ReadAccount();
            wrong = Judge(there, false);
            mustBeDone = there == after;
            _game.Close();
            _game.RestartOnDevice(home);
            SignIn(_game);
        } else {
            StartAtRest(_game);
        }
        const Account found = ReadAccount();
        if (wrong.empty()) wrong = Judge(found, mustBeDone || (_end == CutEnd::Closed && shown == after));
        if (wrong.empty() && _end == CutEnd::Offline && shown != found)
            wrong = "another account after a restart:" + Differences(shown, found);
        return wrong;
    }

    void ShareGamesAccount(const std::string& device) const {
        const fs::path here = _game.GetPlatform().folders.device;
        const fs::path other = (_game.DeviceName().empty() ? here / "devices" : here.parent_path()) / device;
        fs::create_directories(other);
        fs::copy(here / "platform.json", other / "platform.json", fs::copy_options::overwrite_existing);
    }

    std::string Judge(Account found, bool mustBeDone) const {
        Account before = LoadAccount(_folder / "before"), after = LoadAccount(_folder / "after");
        std::erase_if(before, [&](const auto& line) {  // a blessing that has run out meanwhile
            const std::string& path = line.first;
            const bool isOver =
                path.starts_with("/hunter/buffData/buffList") && !(found.contains(path) && after.contains(path));
            return isOver && found.erase(path) + after.erase(path) < 2;
        });
        if (found == after) return "";
        if (found == before) return mustBeDone ? "what was shown is lost" : "";
        return "half of it\n    since before:" + Differences(before, found) +
               "\n    to the end:" + Differences(found, after);
    }

    Game& _game;
    const CutEnd _end;
    const PlayScript _script;
    const PassingFolder _folder;
};

}  // namespace

void StartAtRest(Game& game) {
    game.restsFight = true;
    game.Restart(1);
    SignIn(game);
}

std::string CutShort(Game& game, CutEnd end, int moment, const std::string& steps) {
    std::string wrong = Trial(game, end, steps).Run(moment);
    game.restsFight = false;
    game.Restart();
    SignIn(game);
    return wrong;
}
