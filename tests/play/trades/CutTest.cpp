#include <fstream>
#include <regex>
#include <set>

#include "TradeTest.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/CutPoint.h"
#include "program/cuts/Account.h"
#include "program/cuts/OwnProcess.h"
#include "services/Services.h"
#include "services/backend/Database.h"

// Every trade is cut short at every moment, in each way that can happen to a player. Afterwards the account is as it
// was before, or as the player was shown it, whole.
//
// A trade is played once to its end, which must move what the tables say. Each moment at which the disk holds something
// new is kept as a copy of the folders: that is what a kill would leave. The other ends are played from the start
// again, to the same moment.

namespace fs = std::filesystem;

namespace {

constexpr double kKeptAtOnce = 1;  // seconds after which nothing that was shown may be lost to a kill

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

// The devices on which the player signs in afterwards, one after the other. The first has no name.
using Devices = std::vector<std::string>;
const Devices kSame = {""}, kOtherAndBack = {"tablet", ""};

class Cuts : public TradeTest {
protected:
    // `begins` is called right before the trade. Answers whether it could be done.
    static bool Play(StillGame& game, const std::function<void()>& begins) {
        Prepare(game);
        GoThere(game);
        begins();
        return Act(game, GetParam().one);
    }

    // To its end, and notes all moments.
    void PlayUncut() {
        const fs::path folder = own / "uncut";
        Equip(folder, visits);
        StillGame game(folder, kNoon);
        if (isBusy) game.meanwhile = ManyUploads();
        Disk disk{folder};
        std::vector<Moment> moments;
        std::vector<std::pair<double, Account>> shown;  // since when
        std::vector<double> seconds;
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
        std::map<std::string, double> owned;
        Moves moves{{}};
        const bool isDone = Play(game, [&] {
            Save(ReadAccount(), own / "before");
            owned = OwnedGoods();
            moves = GetParam().moves(1);
            onCutPoint = note;
        });
        if (!isDone) throw std::runtime_error("it can't be played");
        note(CutPoint::AfterWrite);
        onCutPoint = nullptr;
        const Account after = ReadAccount();
        Save(after, own / "after");
        if (const std::string faults = Faults(owned, OwnedGoods(), moves); !faults.empty())
            throw std::runtime_error("uncut, it moves something else:" + faults);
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

    // Signs in to what has been left, and saves what is found on each device.
    static void Return(const fs::path& folder, const Devices& devices) {
        std::ifstream in(folder / "date");
        std::string date;
        in >> date;
        for (size_t i = 0; i < devices.size(); ++i) {
            StillGame game(folder, date, devices[i]);
            game.SignIn();
            Save(ReadAccount(), folder / ("found" + std::to_string(i)));
            if (!HasPlayedOnAlone()) std::ofstream(folder / "no-hour-alone");
            game.Close();
            date = game.Date();
        }
    }

    enum class End { Outage, Closed, Alone, Refused, Lossy };
    static constexpr std::pair<End, const char*> kEnds[] = {
        {End::Outage, "the line dies for a minute"},
        {End::Closed, "the line dies and the game is closed"},
        {End::Alone, "the line dies, the team fights on, and the game is killed"},
        {End::Refused, "the service refuses for a while"},
        {End::Lossy, "half of all messages are lost for a while"}};

    static void Begin(End end, StillGame& game) {
        switch (end) {
            case End::Outage: return game.BeginOutage(60);
            case End::Alone: return game.BeginOutage(1e9);
            case End::Closed: game.BeginOutage(1e9); return game.GetPlatform().Quit();
            case End::Refused: return game.CloseServices(true);
            case End::Lossy: Services::Get().network.loss = 0.5;
        }
    }
    // Leaves the game as it is found at the next start.
    static void GoOn(End end, StillGame& game, const fs::path& folder) {
        if (end == End::Outage)
            while (game.IsCutOff()) game.Advance(1);
        if (end == End::Refused || end == End::Lossy) {
            game.Advance(end == End::Refused ? 3 : 45);
            game.CloseServices(false);
            Services::Get().network.loss = 0;
        }
        if (end == End::Alone) {
            PlayOnAlone(game);
        } else if (end != End::Closed) {
            game.Advance(60);
            game.Rest();
        }
        Save(ReadAccount(), folder / "shown");
        std::ofstream(folder / "date") << game.Date();
    }
    // Plays again until that moment, and on to the end.
    void PlayUntil(const fs::path& folder, int moment, End end) const {
        Equip(folder, visits);
        StillGame game(folder, kNoon);
        if (isBusy) game.meanwhile = ManyUploads();
        int passed = 0;
        Play(game, [&] {
            onCutPoint = [&](CutPoint) {
                if (passed++ == moment) Begin(end, game);
            };
        });
        onCutPoint = nullptr;
        if (passed <= moment) throw std::runtime_error("it went another way");
        GoOn(end, game, folder);
        if (end == End::Closed || end == End::Alone || game.HasEnded()) return;
        std::ofstream(folder / "settled");
        game.Close();
    }

    // Scores are shown with their answer.
    Account Load(const fs::path& file) const {
        Account account = LoadAccount(file);
        if (isBusy) std::erase_if(account, [](const auto& line) { return line.first.starts_with("/Scores/"); });
        return account;
    }

    // What is wrong with the account that was found, if anything.
    std::string Judge(const Account& found, bool mustBeDone) const {
        if (found == after) return "";
        const bool isRunOver = mustBeDone && !HasPriceBack(after, found);
        if (GetParam().isRun && !isRunOver && IsCutBattle(before, found)) return "";
        if (WithoutBossScores(found) == WithoutBossScores(before)) return mustBeDone ? "what was shown is lost" : "";
        if (found.empty()) return "nobody got in";
        return "half of it\n    since before:" + Differences(before, found) +
               "\n    to the end:" + Differences(found, after);
    }
    void Blame(const std::string& wrong, const std::string& end) {
        if (!wrong.empty()) faults[wrong] += "\n  " + end;
    }

    // Plays an end, and judges what is found on each device. A device may not lose what the one before it had.
    void Check(const std::string& end, const fs::path& folder, const Devices& devices, bool mustBeDone,
               const std::function<void()>& play) {
        ++ends;
        if (const std::string fault = InOwnProcess(own / "log", play); !fault.empty()) return Blame(fault, end);
        for (size_t i = 0; i < devices.size(); ++i) {
            const Account found = Load(folder / ("found" + std::to_string(i)));
            Blame(Judge(found, mustBeDone), end + (devices[i].empty() ? "" : ", on another device") +
                                                (i > 0 ? ", on another device, and back" : ""));
            mustBeDone = found == after;
        }
    }

    void CutEverywhere();

    bool isBusy = false;
    Visits visits = Visits::Made;
    Account before, after;
    std::map<std::string, std::string> faults;  // what is wrong, and after which ends
    size_t ends = 0;
};

void Cuts::CutEverywhere() {
    ASSERT_EQ(InOwnProcess(own / "log", [&] { PlayUncut(); }), "");
    before = Load(own / "before");
    after = Load(own / "after");
    if (isBusy && before == after) return;  // scores alone
    ASSERT_NE(before, after) << "nothing of value has moved";

    std::vector<Moment> moments;
    std::ifstream in(own / "moments");
    for (Moment m; in >> m.point >> m.disk >> m.isShown >> m.isCarried;) moments.push_back(m);

    // ./test tries a share of all ends, another one for each trade; ./test --all tries each. A busy fight makes many
    // more moments, so there it is a handful of them for some trades or for each, and with CUTS=busy a fortieth.
    const char* const cuts = std::getenv("CUTS");
    const bool triesAll = cuts != nullptr;
    const size_t ofBusy = cuts && std::string(cuts) == "busy" ? 40 : moments.size() / 2 + 1;
    const size_t share = isBusy ? ofBusy : triesAll ? 1 : 12;
    size_t offered = std::hash<std::string>()(GetParam().name);
    const auto isDue = [&] { return ++offered % share == 0; };

    for (size_t i = 0; i < moments.size(); ++i) {
        const Moment& moment = moments[i];
        const bool isLastOfDisk = i + 1 == moments.size() || moments[i + 1].disk != moment.disk;
        if (isLastOfDisk) {
            const fs::path killed = own / std::to_string(moment.disk), folder = own / "killed";
            for (const Devices& devices : {kOtherAndBack, kSame}) {
                if (!isDue()) continue;
                CopyFolder(killed, folder);
                // Another device can't know what only this one has noted.
                Check(Format("killed at moment {0}", i), folder, devices, moment.isShown && devices == kSame,
                      [&] { Return(folder, devices); });
                fs::remove_all(folder);
            }
            fs::remove_all(killed);
        }
        if (!moment.isCarried) continue;
        size_t sent = i;
        while (sent > 0 && moments[sent].point != int(CutPoint::BeforeMessage)) --sent;
        for (const size_t cut : {sent, i})
            for (const auto& [end, what] : kEnds)
                for (const Devices& devices : {kOtherAndBack, kSame}) {
                    if (!isDue()) continue;
                    const fs::path folder = own / "dead";
                    const std::string name = Format("{0}, at moment {1}", what, cut);
                    Check(name, folder, devices, false, [&, end = end] {
                        if (const std::string fault =
                                InOwnProcess(folder.string() + ".log", [&] { PlayUntil(folder, int(cut), end); });
                            !fault.empty())
                            throw std::runtime_error(fault);
                        Return(folder, devices);
                    });
                    const Account found = Load(folder / "found0"), shown = Load(folder / "shown");
                    if (fs::exists(folder / "settled") && shown != found)
                        Blame("another account after a restart:" + Differences(shown, found), name);
                    if (shown == after && devices == kSame) Blame(Judge(found, true), name);
                    if (end == End::Alone && devices == kSame && fs::exists(folder / "no-hour-alone"))
                        Blame("what was played without a line is lost", name);
                    fs::remove_all(folder);
                }
    }
    for (const auto& [wrong, when] : faults) ADD_FAILURE() << wrong << when;
    if (triesAll) std::printf("%-28s %3zu moments, %3zu ends\n", GetParam().name.c_str(), moments.size(), ends);
}

}  // namespace

TEST_P(Cuts, LeaveItWholeOrUndone) { CutEverywhere(); }

TEST_P(Cuts, OfAFirstVisitLeaveItWholeWhileTheFightSendsItsProgress) {
    if (!std::getenv("CUTS") && std::hash<std::string>()(GetParam().name) % 8 != 0) GTEST_SKIP();
    isBusy = true;
    visits = Visits::StillToCome;
    CutEverywhere();
}

struct FirstVisits : Cuts {};

TEST_P(FirstVisits, LeaveItWholeOrUndone) {
    visits = Visits::StillToCome;
    CutEverywhere();
}

// Else no cut would show what a late player loses.
TEST(Accounts, DifferByTheGoldOfARichPlayer) {
    ZO_PlayerData::ForgetPlayer();
    double& gold = ZO_PlayerData::gamePlayData.virtualCurrency["GD"];
    gold = 1e31;
    const Account before = ReadAccount();
    gold = 2e31;
    EXPECT_NE(ReadAccount(), before);
    ZO_PlayerData::ForgetPlayer();
}

TEST(AllTrades, UseEveryServerFunctionAndCommit) {
    // Every end begins with the first three; the next two count a day's purchases anew; then scores, and operators'
    // work.
    std::set<std::string> used = {"GoodMorning",     "NewlyCreated",       "UpdateStatistics", "ResetLimitedData",
                                  "ResetTimeSpData", "GenericMail_Number", "CS_SendMail",      "ExchangeProduct_Item"};
    for (const Trade& trade : AllTrades()) used.insert(trade.uses.begin(), trade.uses.end());
    std::set<std::string> known = ServerFunctions();
    known.merge(Commits());
    EXPECT_GT(known.size(), 30u);
    for (const std::string& name : known) EXPECT_TRUE(used.contains(name)) << name << " is used by no trade";
    for (const std::string& name : used) EXPECT_TRUE(known.contains(name)) << name << " doesn't exist";
}

INSTANTIATE_TEST_SUITE_P(Trade, Cuts, testing::ValuesIn(WithoutVariants()), NameOfTrade);

// Those on the pages where a first visit leaves traces (TradeTest::SetUpTestSuite).
static Trades TradesOfFirstVisits() {
    static const std::regex kPages("worldBossChallenge|Menu_WorldBoss|battlePass|Menu_TribeTower|Menu_Pvp");
    Trades trades = WithoutVariants();
    std::erase_if(trades, [](const Trade& trade) { return !std::regex_search(trade.first + trade.way, kPages); });
    return trades;
}

INSTANTIATE_TEST_SUITE_P(Trade, FirstVisits, testing::ValuesIn(TradesOfFirstVisits()), NameOfTrade);
