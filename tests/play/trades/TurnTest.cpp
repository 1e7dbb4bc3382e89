#include <cstdlib>

#include "TradeTest.h"
#include "program/cuts/OwnProcess.h"

// Midnight comes in the midst of a trade: a day turns, a week, a month or an event, and what was on offer is so no
// more. Whatever the player then gets is what the tables said before or after, once and whole, or nothing.

namespace fs = std::filesystem;

namespace {

struct Turn {
    const char* name;
    const char* at;
};
constexpr Turn kTurns[] = {
    {"two for one ends", "2026-06-21T00:00:00Z"},
    {"a day turns", "2026-06-25T00:00:00Z"},
    {"a day, a week, a month and four weeks of events turn", "2027-03-01T00:00:00Z"},
};

// When the trade's last steps begin, in seconds from midnight. The page is open all the time.
enum class Moment { Before = -20, OnTheWay = -3, After = 2 };
constexpr std::pair<Moment, const char*> kMoments[] = {
    {Moment::Before, "done before"}, {Moment::OnTheWay, "on a slow line"}, {Moment::After, "done after"}};

// The way may begin with a pause.
int SecondsAway(const std::string& way) { return way.starts_with("leave ") ? std::atoi(&way[6]) : 0; }

class Turns : public TradeTest {
protected:
    // The player has been there in the evening: what has run out until then is settled.
    static void SetUpTestSuite() {
        TradeTest::SetUpTestSuite();
        for (const Turn& turn : kTurns) {
            CopyFolder(*base / "base", *base / turn.at);
            const std::string fault = InOwnProcess(*base / "log", [&] {
                StillGame game(*base / turn.at, ToIsoText(*FromIsoText(turn.at) - 2 * kTicksPerHour));
                game.SignIn();
                game.Close();
            });
            ASSERT_EQ(fault, "");
        }
    }

    static void WaitUntil(StillGame& game, Ticks moment) {
        game.Advance(std::max(0.0, double(moment - *FromIsoText(game.Date())) / kTicksPerSecond));
    }

    void Play(const Turn& turn, Moment moment) {
        const Trade& trade = GetParam();
        const Ticks midnight = *FromIsoText(turn.at);
        const fs::path folder = own / "game";
        fs::remove_all(folder);
        fs::create_directories(folder);
        if (!IsNewcomers()) CopyFolder(*base / turn.at, folder);
        StillGame game(folder, ToIsoText(midnight - (300 + SecondsAway(trade.way)) * kTicksPerSecond));
        Prepare(game);
        if (trade.setUp) trade.setUp();
        if (!game.Try(trade.way)) return;  // it is not to be had at this hour
        game.Advance(1);

        const auto before = OwnedGoods();
        const Moves asShown = trade.moves(1);
        WaitUntil(game, midnight + int(moment) * kTicksPerSecond);
        const Moves asAsked = trade.moves(1);
        if (moment == Moment::OnTheWay) game.Do("network slow");
        if (trade.act) trade.act();
        game.Try(trade.one);
        game.Do("network good");
        WaitUntil(game, midnight + 10 * kTicksPerSecond);
        game.Try("maybe press acceptButton");
        game.Rest();

        const auto after = OwnedGoods();
        const auto isRight = [&](const Moves& moves) { return Faults(before, after, moves).empty(); };
        const bool isLate = moment != Moment::Before;  // it may be refused
        if (!isRight(asShown) && !isRight(asAsked) && !(isLate && isRight(Goods())) &&
            (moment != Moment::OnTheWay || !isRight(trade.moves(1))))
            throw std::runtime_error("it moved something else:" + Faults(before, after, asShown));
        game.Close();
        game.Restart(1);
        game.SignIn();
        const auto found = OwnedGoods();
        const std::string lost = Faults(after, found, Goods());
        if (!lost.empty() && !(trade.isRun && Faults(before, found, Goods()).empty()))
            throw std::runtime_error("after a restart:" + lost);
    }
};

}  // namespace

TEST_P(Turns, LeaveItWholeOrUndone) {
    constexpr size_t kShare = 9;
    for (const Turn& turn : kTurns)
        for (const auto& [moment, when] : kMoments) {
            if (!IsInShare(kShare)) continue;
            const std::string fault = InOwnProcess(own / "log", [&] { Play(turn, moment); });
            if (!fault.empty()) ADD_FAILURE() << turn.name << ", " << when << ": " << fault;
        }
}

// Some go to a certain day by themselves, or take the party of a certain week; this phrase is Monday's.
static Trades TradesOfAnyDay() {
    Trades trades = WithoutVariants();
    std::erase_if(trades, [](const Trade& trade) {
        const auto begins = [&](const char* step) { return trade.first.find(step) != trade.first.npos; };
        return begins("restart") || begins("Menu_TribeTower") || trade.name == "say the phrase of the day";
    });
    return trades;
}

INSTANTIATE_TEST_SUITE_P(Trade, Turns, testing::ValuesIn(TradesOfAnyDay()), NameOfTrade);
