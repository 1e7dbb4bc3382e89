#include <fstream>
#include <regex>
#include <set>

#include "Action.h"
#include "battle/stage/LevelStageManager.h"
#include "battle/stage/PanelTimer.h"
#include "engine/data/CutPoint.h"
#include "engine/scene/World.h"
#include "foundation/app/SceneController.h"
#include "program/Game.h"
#include "program/InReach.h"
#include "program/PlayScript.h"
#include "program/cuts/Account.h"
#include "program/cuts/OwnProcess.h"
#include "services/Services.h"
#include "services/backend/Database.h"
#include "tests/TemporaryFolder.h"
#include "ui/ZO_DialogManager.h"

// Every action that moves something of value is cut short at every moment, in each way that can happen to a player.
// Afterwards the account is as it was before, or as the player was shown it, whole.
//
// An action is played once to its end. Each moment at which the disk holds something new is kept as a copy of the
// folders: that is what a kill would leave. The other ends are played from the start again, to the same moment.

namespace fs = std::filesystem;

namespace {

constexpr const char* kNoon = "2026-06-01T12:00:00Z";
constexpr double kKeptAtOnce = 1;  // seconds after which nothing that was shown may be lost to a kill

// A game whose fight stands still: nothing is earned but by the action.
class StillGame final : public Game {
public:
    explicit StillGame(const fs::path& folder, const std::string& date, const std::string& device = "")
        : Game({.data = FolderOf(folder, device), .services = folder, .date = date}) {}

    bool Frame() override {
        if (auto* enemies = World::FindComponent<LevelStageManager>()) {
            enemies->OnCleanUpWaveList();
            enemies->OnCleanUpSpawnList();
        }
        if (auto* timer = World::FindComponent<PanelTimer>()) timer->TimeOff();
        if (_outageEnds > 0 && GetPlatform().Seconds() >= _outageEnds) EndOutage();
        return Game::Frame();
    }
    bool Do(const std::string& steps) { return PlayScript(steps).Run(*this, "/dev/null"); }

    // Into the bare fight, whatever is asked on the way.
    void SignIn() {
        Advance(2);
        for (int patience = 0; SceneController::NowScene() != GameScenes::scGame; ++patience) {
            if (patience > 600) throw std::runtime_error("nobody gets into the game");
            for (const char* button : {"GoOnHere", "Start", "toggleAllAgree", "startButton", "acceptButton"})
                if (FindInReach(button)) Do(Format("maybe press {0}", button));
            Advance(0.2);
        }
        Advance(6);
        Rest();
    }
    void Rest() {
        for (int i = 0; i < 10 && !ZO_DialogManager::Instance()->IsEmpty(); ++i) {
            ZO_DialogManager::Instance()->CloseAllPopUp();
            Advance(1);
        }
        Advance(5);
    }
    // The player closes the window.
    void Close() {
        GetPlatform().Quit();
        while (Frame()) continue;
    }
    void BeginOutage(double seconds) {
        Services::Get().network.reachable = false;
        _outageEnds = GetPlatform().Seconds() + seconds;
    }
    void EndOutage() {
        Services::Get().network.reachable = true;
        _outageEnds = 0;
    }
    bool IsCutOff() const { return _outageEnds > 0; }
    std::string Date() { return ToIsoText(FromUnixMilliseconds(GetPlatform().UtcMicroseconds() / 1000)); }

private:
    // Another device is new, but for the games account that the player has there, too.
    static fs::path FolderOf(const fs::path& folder, const std::string& device) {
        if (device.empty()) return folder;
        const fs::path other = folder / "devices" / device;
        fs::create_directories(other);
        if (fs::exists(folder / "qa")) fs::create_directories(other / "qa");
        fs::copy(folder / "platform.json", other / "platform.json", fs::copy_options::skip_existing);
        return other;
    }

    double _outageEnds = 0;
};

// What a kill would leave of the player at this moment.
struct Disk {
    fs::path folder;
    Database services{folder / "services.db"};

    std::string Read() {
        std::ostringstream all;
        all << std::ifstream(folder / "TAG_LOCAL_DATA.json").rdbuf();
        auto rows = services.Ask(
            "SELECT value FROM section WHERE account = (SELECT account FROM session ORDER BY started DESC LIMIT 1) "
            "ORDER BY key");
        while (rows.Next()) all << rows.Text(0);
        return all.str();
    }
    bool HasCalled(const std::string& function) {
        return services.Ask("SELECT 1 FROM answered WHERE ' ' || function || ' ' LIKE ?", "% " + function + " %")
            .Next();
    }
};

// What a source names in front of a bracket or a comma, by a pattern with one group.
std::set<std::string> NamesIn(const char* file, const std::string& pattern) {
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    const std::string all = text.str();
    const std::regex name(pattern);
    std::set<std::string> names;
    for (std::sregex_iterator found(all.begin(), all.end(), name), end; found != end; ++found)
        names.insert((*found)[1]);
    return names;
}
std::set<std::string> ServerFunctions() {
    return NamesIn("src/services/backend/functions/Functions.cpp", R"x(\{"(\w+)", \w+\})x");
}
std::set<std::string> Commits() {
    return NamesIn("src/backend/ZO_PlayerData.h", R"x(static \w+ (Upgrade\w+|ConfirmPurchase\w+|UpdateTribe\w+)\()x");
}

struct Moment {
    int point = 0;
    int disk = 0;       // which copy of the folders
    int isShown = 0;    // the player has seen the end for long enough
    int isCarried = 0;  // the services have just changed something
};

class Cuts : public testing::TestWithParam<Action> {
protected:
    static void SetUpTestSuite() {
        const bool hasMemory = fs::exists("/dev/shm");
        base = std::make_unique<TemporaryFolder>(hasMemory ? "/dev/shm" : testing::TempDir());
        const std::string fault = InOwnProcess(*base / "log", [] {
            const fs::path folder = *base / "base";
            fs::create_directories(folder);
            StillGame game(folder, kNoon);
            if (!game.Do("include tools/late-game.txt")) throw std::runtime_error("there is no account");
            game.Rest();
            game.Close();
            game.Restart(1);
            game.SignIn();
            // A first visit leaves traces.
            for (const char* visit : {"press worldBossChallenge", "press battlePass",
                                      "press MenuBattle; press Menu_TribeTower", "press MenuBattle; press Menu_Pvp"}) {
                if (!game.Do(visit)) throw std::runtime_error("there is no way in");
                game.Rest();
            }
            game.Close();
        });
        ASSERT_EQ(fault, "");
    }
    static void TearDownTestSuite() { base.reset(); }

    static bool IsNewcomers(const Action& action) { return action.first.starts_with("newcomer"); }
    static void Equip(const fs::path& folder) {
        fs::create_directories(folder);
        if (!IsNewcomers(GetParam())) CopyFolder(*base / "base", folder);
    }

    // Plays the action. `begins` is called right before it.
    static bool Play(StillGame& game, const std::function<void()>& begins) {
        const Action& action = GetParam();
        if (!IsNewcomers(action)) game.SignIn();
        if (!game.Do(action.first)) throw std::runtime_error("it can't be prepared");
        game.Advance(1);
        begins();
        const bool isDone = game.Do(action.steps);
        game.Rest();
        return isDone;
    }

    // To its end, and notes all moments.
    void PlayUncut() {
        const fs::path folder = own / "uncut";
        Equip(folder);
        StillGame game(folder, kNoon);
        Disk disk{folder};
        std::vector<Moment> moments;
        std::vector<std::pair<double, Account>> shown;  // since when
        std::string last;
        int copies = 0;
        const auto note = [&](CutPoint point) {
            const std::string now = disk.Read();
            const bool isNew = now != last;
            if (isNew) {
                last = now;
                const fs::path copy = own / std::to_string(copies++);
                CopyFolder(folder, copy);
                std::ofstream(copy / "date") << game.Date();
            }
            const Account account = ReadAccount();
            if (shown.empty() || shown.back().second != account)
                shown.emplace_back(game.GetPlatform().Seconds(), account);
            moments.push_back({int(point), copies - 1, int(shown.size()) - 1, isNew && point == CutPoint::Arrived});
            seconds.push_back(game.GetPlatform().Seconds());
        };
        const bool isDone = Play(game, [&] {
            Save(ReadAccount(), own / "before");
            onCutPoint = note;
        });
        if (!isDone) throw std::runtime_error("it can't be played");
        note(CutPoint::AfterWrite);
        onCutPoint = nullptr;
        const Account after = ReadAccount();
        Save(after, own / "after");
        for (const std::string& function : GetParam().uses)
            if (ServerFunctions().contains(function) && !disk.HasCalled(function))
                throw std::runtime_error(function + " was not called");
        std::ofstream out(own / "moments");
        for (size_t i = 0; i < moments.size(); ++i) {
            const auto& [since, account] = shown[moments[i].isShown];
            const bool isShown = account == after && seconds[i] - since >= kKeptAtOnce;
            out << moments[i].point << ' ' << moments[i].disk << ' ' << isShown << ' ' << moments[i].isCarried << '\n';
        }
    }

    // Signs in to what a kill has left, on one device after the other.
    void Return(const fs::path& folder, const std::vector<std::string>& devices) {
        std::ifstream in(folder / "date");
        std::string date;
        in >> date;
        for (size_t i = 0; i < devices.size(); ++i) {
            StillGame game(folder, date, devices[i]);
            game.SignIn();
            Save(ReadAccount(), folder / ("found" + std::to_string(i)));
            game.Close();
            date = game.Date();
        }
    }

    enum class End { Outage, Closed };
    // Plays again until the line dies at that moment, and signs in after what follows.
    void PlayUntilDead(const fs::path& folder, int moment, End end) {
        Equip(folder);
        StillGame game(folder, kNoon);
        int passed = 0;
        Play(game, [&] {
            onCutPoint = [&](CutPoint) {
                if (passed++ != moment) return;
                game.BeginOutage(end == End::Outage ? 60 : 1e9);
                if (end == End::Closed) game.GetPlatform().Quit();
            };
        });
        onCutPoint = nullptr;
        if (passed <= moment) throw std::runtime_error("it went another way");
        if (end == End::Outage) {
            while (game.IsCutOff()) game.Advance(1);
            game.Advance(60);
            game.Rest();
            Save(ReadAccount(), folder / "shown");
            game.Close();
        } else {
            Save(ReadAccount(), folder / "shown");
        }
        game.EndOutage();
        game.Restart(1);
        game.SignIn();
        Save(ReadAccount(), folder / "found0");
    }

    // What is wrong with the account that was found, if anything.
    std::string Judge(const Account& found, bool mustBeDone) const {
        if (found == after) return "";
        if (found == before) return mustBeDone ? "what was shown is lost" : "";
        if (found.empty()) return "nobody got in";
        return "half of it\n    since before:" + Differences(before, found) +
               "\n    to the end:" + Differences(found, after);
    }

    static inline std::unique_ptr<TemporaryFolder> base;
    TemporaryFolder own{base->path};
    std::vector<double> seconds;
    Account before, after;
};

}  // namespace

TEST_P(Cuts, LeaveItWholeOrUndone) {
    ASSERT_EQ(InOwnProcess(own / "log", [&] { PlayUncut(); }), "");
    before = LoadAccount(own / "before");
    after = LoadAccount(own / "after");
    ASSERT_NE(before, after) << "nothing of value has moved";

    std::vector<Moment> moments;
    std::ifstream in(own / "moments");
    for (Moment m; in >> m.point >> m.disk >> m.isShown >> m.isCarried;) moments.push_back(m);

    // ./test tries a share of all ends, another one for each action; ./test --all tries each.
    constexpr size_t kShare = 8;
    const bool triesAll = std::getenv("CUTS") != nullptr;
    size_t offered = std::hash<std::string>()(GetParam().name), ends = 0;
    const auto isDue = [&] { return triesAll || ++offered % kShare == 0; };
    std::map<std::string, std::string> faults;  // what is wrong, and after which ends
    const auto blame = [&](const std::string& wrong, const std::string& end) {
        if (!wrong.empty()) faults[wrong] += "\n  " + end;
    };
    // Answers what was found.
    const auto check = [&](const std::string& end, const fs::path& folder, bool mustBeDone,
                           const std::function<void()>& play) {
        ++ends;
        const std::string fault = InOwnProcess(own / "log", play);
        const Account found = LoadAccount(folder / "found0");
        blame(fault.empty() ? Judge(found, mustBeDone) : fault, end);
        return found;
    };

    for (size_t i = 0; i < moments.size(); ++i) {
        const Moment& moment = moments[i];
        const bool isLastOfDisk = i + 1 == moments.size() || moments[i + 1].disk != moment.disk;
        if (isLastOfDisk) {
            const fs::path killed = own / std::to_string(moment.disk), elsewhere = own / "elsewhere";
            const std::string name = Format("killed at moment {0}", i);
            if (isDue()) {
                CopyFolder(killed, elsewhere);
                const Account there = check(name + ", and on another device", elsewhere, false, [&] {
                    Return(elsewhere, {"tablet", ""});
                });
                blame(Judge(LoadAccount(elsewhere / "found1"), there == after), name + ", on another device, and back");
            }
            if (isDue()) check(name, killed, moment.isShown, [&] { Return(killed, {""}); });
            fs::remove_all(killed);
            fs::remove_all(elsewhere);
        }
        if (!moment.isCarried) continue;
        size_t sent = i;
        while (sent > 0 && moments[sent].point != int(CutPoint::BeforeMessage)) --sent;
        for (const size_t cut : {sent, i})
            for (const End end : {End::Outage, End::Closed}) {
                if (!isDue()) continue;
                const fs::path folder = own / "dead";
                const std::string name = Format("the line dies at moment {0} {1}", cut,
                                                end == End::Outage ? "for a minute" : "and the game is closed");
                const Account found = check(name, folder, false, [&] { PlayUntilDead(folder, int(cut), end); });
                const Account shown = LoadAccount(folder / "shown");
                if (end == End::Outage && shown != found)
                    blame("another account after a restart:" + Differences(shown, found), name);
                if (end == End::Closed && shown == after) blame(Judge(found, true), name);
                fs::remove_all(folder);
            }
    }
    if (GetParam().isOpen) {
        if (triesAll) EXPECT_FALSE(faults.empty()) << "this is mended: take its \"open\" out of actions.txt";
        faults.clear();
    }
    for (const auto& [wrong, after] : faults) ADD_FAILURE() << wrong << after;
    if (triesAll) std::printf("%-28s %3zu moments, %3zu ends\n", GetParam().name.c_str(), moments.size(), ends);
}

TEST(CutActions, UseEveryServerFunctionAndCommit) {
    // Every end begins with the first three; the next two count a day's purchases anew; then scores, and operators'
    // work.
    std::set<std::string> used = {"GoodMorning",     "NewlyCreated",       "UpdateStatistics", "ResetLimitedData",
                                  "ResetTimeSpData", "GenericMail_Number", "CS_SendMail",      "ExchangeProduct_Item"};
    for (const Action& action : Action::ReadAll()) used.insert(action.uses.begin(), action.uses.end());
    std::set<std::string> known = ServerFunctions();
    known.merge(Commits());
    EXPECT_GT(known.size(), 30u);
    for (const std::string& name : known) EXPECT_TRUE(used.contains(name)) << name << " is used by no action";
    for (const std::string& name : used) EXPECT_TRUE(known.contains(name)) << name << " doesn't exist";
}

INSTANTIATE_TEST_SUITE_P(Action, Cuts, testing::ValuesIn(Action::ReadAll()), [](const auto& row) {
    std::string name = row.param.name;
    std::erase_if(name, [](unsigned char c) { return !std::isalnum(c); });
    return name;
});
