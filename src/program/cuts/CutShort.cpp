/*
 * Checks that a cut during the given steps neither loses what was shown nor leaves half a change.
 * Rehearse plays the steps uncut and notes the whole accounts and the points where a cut is
 * possible; Perform plays them again and cuts at one of these; Return starts the game once more
 * and has Judge place the account it finds among the whole ones. The first two run in processes of
 * their own and pass on their results only as files in one folder. An empty text means that all
 * went well.
 */
#include "program/cuts/CutShort.h"

#include <unistd.h>

#include <fstream>
#include <iterator>

#include "backend/BackendLine.h"
#include "engine/data/CutPoint.h"
#include "foundation/app/SceneController.h"
#include "program/Game.h"
#include "program/PlayScript.h"
#include "program/cuts/Account.h"
#include "program/cuts/BareFight.h"
#include "program/cuts/OwnProcess.h"
#include "services/Services.h"

namespace fs = std::filesystem;

namespace {

constexpr double kKeptAtOnce = 1;  // seconds after which nothing that was shown may be lost to a kill
constexpr double kOutage = 60;

// Plays in processes of its own, which leave what they have seen as files.
class Trial {
public:
    Trial(Game& game, CutEnd end, const std::string& steps) : _game(game), _end(end), _script(steps) {}

    std::string Run(int moment) {
        // Taken from the moment before it is reduced: with 8 cut points, moment 11 is busy and
        // cuts at point 3.
        _isBusy = moment % 2 != 0;
        const int64_t day = Today();  // a new one brings and takes a lot
        _game.restsFight = true;
        _game.Close();
        if (std::string fault = InOwnProcess(_folder / "log", [this] { Rehearse(); }); !fault.empty()) return fault;
        std::ifstream in(_folder / "moments");
        // The position of a number is the cut point; its value is the place of the newest whole
        // account that must survive a cut there.
        const std::vector<int> kept(std::istream_iterator<int>(in), {});
        if (kept.empty()) return "nothing is on its way";
        // Reads on until a number is missing, so the files must be numbered without gaps.
        for (fs::path file; fs::exists(file = WholeFile(_whole.size()));) _whole.push_back(LoadAccount(file));

        moment %= int(kept.size());
        if (std::string fault = InOwnProcess(_folder / "log", [&] { Perform(moment); }); !fault.empty()) return fault;
        double seconds = 0;
        std::ifstream(_folder / "seconds") >> seconds;
        // Time went on in the other process; the clock here catches up before the game starts
        // again.
        _game.GetPlatform().Advance(seconds - Now());
        const std::string wrong = Return(kept[moment]);
        // A change of day alters the account by itself, so a difference found across it proves
        // nothing.
        if (wrong.empty() || Today() != day) return "";
        return Format("cut at moment {0} of {1}: {2}", moment, kept.size(), wrong);
    }

private:
    int64_t Today() const { return _game.GetPlatform().UtcMicroseconds() / 86'400'000'000; }
    double Now() const { return _game.GetPlatform().Seconds(); }
    fs::path WholeFile(size_t place) const { return _folder / ("whole" + std::to_string(place)); }

    // Once it is over, the hand touches nothing more. Answers whether that has left nothing undone.
    bool Play(const std::function<bool(bool handMoves)>& isOver) {
        constexpr double kFarewell = 1;  // who leaves earlier may miss what a video brings
        double missed = 0;
        for (const PlayScript::Step& step : _script.Steps()) {
            const bool isWait = step.text.starts_with("wait ");
            const bool isMove = !isWait && step.text != "check", isTouch = isMove && step.text != "back";
            if (isOver(isMove) && isTouch) return false;
            if (isWait && _game.HasEnded()) missed += std::atof(step.text.c_str() + 5);
            // A step may fail only when the cut has already come.
            if (!PlayScript(step.text).Run(_game, "/dev/null") && !isOver(false))
                throw std::runtime_error("it can't be played");
        }
        return missed <= kFarewell;
    }

    // Notes the accounts that stood for a while, or until the hand went on: each is whole. And for each moment, which
    // of them no kill may take.
    void Rehearse() {
        // The rehearsal works on a copy, so the performance starts from the untouched account.
        _game.MoveToCopy(_folder / "copy");
        StartAtRest(_game);
        if (_isBusy) _game.meanwhile = ManyUploads();
        struct Sight {
            Account account;
            double since, until;
            bool isBetweenMoves = false;
            bool HasStood() const { return until - since >= kKeptAtOnce; }
        };
        // The first account is dated back, so that it counts as kept from the very first cut
        // point.
        std::vector<Sight> sights = {{ReadAccount(), Now() - kKeptAtOnce}};
        std::vector<double> moments;
        const auto look = [&] {
            Account account = ReadAccount();
            // Only compared with the latest sight: going from one state to another and back makes
            // three entries.
            if (account != sights.back().account) sights.push_back({std::move(account), Now()});
            sights.back().until = Now();
        };
        onCutPoint = [&](CutPoint) {
            look();
            moments.push_back(Now());
        };
        Play([&](bool handMoves) {
            look();
            sights.back().isBetweenMoves |= handMoves;
            return false;
        });
        // Resting while the cut points are still watched also notes what is sent late. The hook
        // must go before this method returns, as it refers to local variables.
        Rest(_game);
        onCutPoint = nullptr;
        look();
        sights.back().until += kKeptAtOnce;  // it stays
        // Removed before anything is numbered, because the places in "moments" must match the
        // numbers of the files.
        std::erase_if(sights, [](const Sight& sight) { return !sight.HasStood() && !sight.isBetweenMoves; });
        for (size_t i = 0; i < sights.size(); ++i) Save(sights[i].account, WholeFile(i));
        std::ofstream out(_folder / "moments");
        for (const double moment : moments) {
            size_t kept = 0;
            // The last account that stood and was already a second old wins. With sights since 0,
            // 5 and 9 that all stood, a cut at 9.5 gives place 1.
            for (size_t i = 0; i < sights.size(); ++i)
                if (sights[i].HasStood() && moment - sights[i].since >= kKeptAtOnce) kept = i;
            out << kept << ' ';
        }
    }

    void Perform(int moment) {
        StartAtRest(_game);
        if (_isBusy) _game.meanwhile = ManyUploads();
        int passed = 0;
        bool isCut = false, wasInBattle = false;
        onCutPoint = [&](CutPoint) {
            // Gathered at each cut point, also those before the cut, since a battle may have begun
            // earlier.
            wasInBattle |= BackendLine::IsAnyForeseen();
            // The count goes up even when nothing is cut. For moment 2, the points counted as 0
            // and 1 pass and the third is cut; if no services run just then, the next point with
            // services takes the cut.
            if (passed++ < moment || isCut || !Services::AreRunning()) return;  // a game that has ended has no line
            isCut = true;
            // The marker lets PlaceOf and Judge, in the other process, accept a battle that counts
            // only in part.
            if (wasInBattle) std::ofstream(_folder / "run") << "was cut";
            if (_end == CutEnd::Killed || _end == CutEnd::Elsewhere) Vanish();
            if (_end == CutEnd::Refused) return _game.CloseServices(true);
            if (_end == CutEnd::Lossy) return void(Services::Get().network.loss = 0.5);
            Services::Get().network.reachable = false;
            if (_end == CutEnd::Closed) _game.GetPlatform().Quit();
        };
        if (!Play([&](bool) { return passed > moment; })) std::ofstream(_folder / "rest") << "was not done";
        Rest(_game);
        // Too few cut points came, so the wanted one was never reached and there is nothing to
        // judge.
        if (passed <= moment) throw std::runtime_error("it went another way");
        if (_end == CutEnd::Alone && !_game.HasEnded() && SceneController::NowScene() == GameScenes::scGame) {
            std::ofstream(_folder / "alone") << "was played on";
            PlayOnAlone(_game);
        }
        if (GoesOn()) {
            // The outage passes first, then the line is restored and gets as long again to send
            // what has waited.
            _game.Advance(_end == CutEnd::Refused ? 3 : kOutage);
            Services::Get().network = {};
            _game.CloseServices(false);
            _game.Advance(kOutage);
            if (_game.HasEnded()) _game.Restart();
            SignIn(_game);  // the steps may have led out
        }
        // Saved before the game closes: Return compares it with what a restart shows.
        Save(ReadAccount(), _folder / "shown");
        if (GoesOn()) _game.Close();
        Vanish();
    }

    // Rests on the order of CutEnd: each value from Offline on is one after which the game goes
    // on.
    bool GoesOn() const { return _end >= CutEnd::Offline; }

    // All that is left is on the disk.
    [[noreturn]] void Vanish() {
        // The stream is a temporary, closed at the end of this line. That matters, as _exit runs
        // no destructors and flushes no buffers.
        std::ofstream(_folder / "seconds") << std::fixed << Now();
        _exit(0);
    }

    std::string Return(int kept) {
        if (_end == CutEnd::Elsewhere) {
            const std::string home = _game.DeviceName();
            ShareGamesAccount("tablet");
            _game.RestartOnDevice("tablet");
            SignIn(_game);
            const Account there = ReadAccount();
            // Any whole account will do on the other device. Its place then becomes the least that
            // the first device must show, so the two can't contradict each other.
            if (std::string wrong = Judge(there, 0); !wrong.empty()) return "on another device, " + wrong;
            kept = PlaceOf(there);
            _game.Close();
            _game.RestartOnDevice(home);
            SignIn(_game);
            return Judge(ReadAccount(), kept);
        }
        StartAtRest(_game);
        const Account found = ReadAccount();
        if (_end == CutEnd::Killed) return Judge(found, kept);
        const Account shown = LoadAccount(_folder / "shown");
        if (fs::exists(_folder / "alone") && !HasPlayedOnAlone()) return "what was played without a line is lost";
        if (GoesOn() && shown != found) return "a restart changes" + Differences(shown, found);
        if (fs::exists(_folder / "rest")) return "";  // it may be something that was never whole before
        // If what was shown is none of the whole accounts, the place is -1 and any whole account
        // is accepted.
        return Judge(found, std::max(0, PlaceOf(shown)));
    }

    void ShareGamesAccount(const std::string& device) const {
        const fs::path here = _game.GetPlatform().folders.device;
        const fs::path other = (_game.DeviceName().empty() ? here / "devices" : here.parent_path()) / device;
        fs::create_directories(other);
        fs::copy(here / "platform.json", other / "platform.json", fs::copy_options::overwrite_existing);
    }

    // -1: it is none of the whole ones.
    int PlaceOf(const Account& found) const {
        const auto isOld = [&](const auto& line) {  // a blessing that may run out meanwhile
            return line.first.starts_with("/HunterData/buffData/buffList") && _whole.front().contains(line.first);
        };
        const auto lasting = [&](Account account) {
            std::erase_if(account, isOld);
            return account;
        };
        for (int place = int(_whole.size()) - 1; place >= 0; --place)
            if (lasting(_whole[place]) == lasting(found)) return place;
        for (size_t place = 0; place < _whole.size(); ++place)
            if (WithoutBossScores(lasting(_whole[place])) == WithoutBossScores(lasting(found))) return int(place);
        // The last one first: the battles before it have been paid.
        for (int place = int(_whole.size()) - 1; place >= 0 && fs::exists(_folder / "run"); --place)
            if (IsCutBattle(lasting(_whole[place]), lasting(found))) return place;
        return -1;
    }

    // With kept at 2, places 2 and up are fine. Place 1 is a loss, unless a battle was cut and its
    // price is back, and -1 means a state between two whole ones.
    std::string Judge(const Account& found, int kept) const {
        const int place = PlaceOf(found);
        if (place >= kept) return "";
        if (place >= 0 && fs::exists(_folder / "run") && HasPriceBack(_whole[kept], found)) return "";
        if (place >= 0) return "what was shown is lost:" + Differences(_whole[kept], found);
        return "half of it\n    since before:" + Differences(_whole.front(), found) +
               "\n    to the end:" + Differences(found, _whole.back());
    }

    Game& _game;
    const CutEnd _end;
    const PlayScript _script;
    bool _isBusy = false;
    const PassingFolder _folder;
    std::vector<Account> _whole;
};

}  // namespace

std::string CutShort(Game& game, CutEnd end, int moment, const std::string& steps) {
    std::string wrong = Trial(game, end, steps).Run(moment);
    // The game is handed back with its fight running and the player signed in.
    game.restsFight = false;
    game.Restart();
    SignIn(game);
    return wrong;
}
