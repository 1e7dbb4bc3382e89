/*
 * Turns the command line into a Wish, plays one account for that many days and answers with an
 * exit code: 0 when the report is content, 1 when it isn't or the run fails, 2 when the words
 * can't be read. Twins, if wished for, are begun before the main account. An exception while
 * playing becomes a fault of that player, so the curve and the report still follow.
 */
#include <algorithm>
#include <cstdio>
#include <optional>

#include "engine/text/Format.h"
#include "tools/player/Curve.h"
#include "tools/player/Player.h"
#include "tools/player/Report.h"
#include "tools/player/month/Twin.h"

namespace {

constexpr const char* kFirstDay = "2026-06-01T08:00:00Z";  // a Monday; each day's first look is at eight

constexpr const char* kHelp =
    R"(Plays a new account without money or console, and exits with 1 when the game's pace misses a line.
  tools/balance keen DAYS      eight hours a day, with a look every ten minutes; 0.1 days are the first 2.4 hours
  tools/balance casual DAYS    three visits of twenty minutes a day
      --seed N                 other luck
      --no-videos              watches none
      --diary                  tells what the player does
      --curve FILE             draws the run into an SVG picture, beside those that it holds: docs/pace.svg
      --data DIR               leaves the account there, for ./play --data DIR
      --twins                  plays 123 accounts more beside it, for the lines that compare some; half an hour
)";

struct Wish {
    // A reference to one of Player's styles, so a Wish can't be made empty; that is why main keeps
    // it in an optional.
    const Player::Style& style;
    double days;
    Game::Options game{.seed = 1, .date = kFirstDay, .residents = true};
    std::string curve;
    bool keepsDiary = false, hasTwins = false, watchesVideos = true;
};

// Missing words, bad numbers and unknown options end in exceptions derived from std::logic_error,
// which main answers with the help. An option with a value takes the next word through `++i`.
Wish Read(const std::vector<std::string>& words) {
    if (words.at(0) != "keen" && words[0] != "casual") throw std::invalid_argument(words[0]);
    Wish wish{.style = words[0] == "keen" ? Player::kKeen : Player::kCasual, .days = std::stod(words.at(1))};
    for (size_t i = 2; i < words.size(); ++i) {
        if (words[i] == "--diary")
            wish.keepsDiary = true;
        else if (words[i] == "--no-videos")
            wish.watchesVideos = false;
        else if (words[i] == "--seed")
            wish.game.seed = std::stoull(words.at(++i));
        else if (words[i] == "--curve")
            wish.curve = words.at(++i);
        else if (words[i] == "--data")
            wish.game.data = words.at(++i);
        else if (words[i] == "--twins")
            wish.hasTwins = true;
        else
            throw std::invalid_argument(words[i]);
    }
    return wish;
}

// The try covers the whole body, and the handler can still use `player`. What was played up to the
// exception remains for the report.
void Live(Player& player, double days) try { player.Live(days); } catch (const std::exception& end) {
    player.Fault(end.what());
}

Twin::Stages LiveAsTwin(const Wish& wish, int luck, int lastDay) {
    // Steps of 1000 keep the twins' luck apart: from seed 1, luck 3 plays with 3001.
    const uint64_t seed = wish.game.seed + 1000 * luck;
    Game game({.seed = seed, .date = kFirstDay, .residents = true});
    Player twin(game, wish.style, seed, false);
    Live(twin, std::min(wish.days, double(lastDay)));
    Twin::Stages stages;
    // The first entry belongs to day 1. The list ends at the day that the twin reached, so it is
    // shorter when a fault stopped it early.
    for (int day = 1; day <= twin.Day(); ++day) stages.push_back(twin.progress.StageAfter(day));
    return stages;
}

bool Live(const Wish& wish) {
    // The lambda refers to `wish` without copying it, so the wish has to outlive the twins. main
    // holds it until it returns.
    if (wish.hasTwins) Twin::BeginAll([&](int luck, int lastDay) { return LiveAsTwin(wish, luck, lastDay); });
    Game game(wish.game);
    Player player(game, wish.style, wish.game.seed, wish.keepsDiary);
    player.watchesVideos = wish.watchesVideos;
    Live(player, wish.days);
    if (!wish.curve.empty()) DrawCurve(player, Format("{0}{1}", wish.style.name, wish.game.seed), wish.curve);
    return PrintReport(player);
}

}  // namespace

int main(int count, char** given) {
    // Line by line even into a pipe or a file, so that a long run can be followed.
    std::setvbuf(stdout, nullptr, _IOLBF, 0);
    std::optional<Wish> wish;
    try {
        wish.emplace(Read({given + 1, given + count}));
    } catch (const std::logic_error&) {
        std::fputs(kHelp, stderr);
        return 2;
    }
    // Apart from the reading above, so that a logic_error from the run is reported as a failure
    // and not answered with the help.
    try {
        return Live(*wish) ? 0 : 1;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
