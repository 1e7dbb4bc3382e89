#include <algorithm>
#include <cstdio>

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
      --diary                  tells what the player does
      --curve FILE             draws the run into an SVG picture, beside those that it holds: docs/pace.svg
      --data DIR               leaves the account there, for ./play --data DIR
      --twins                  plays 113 accounts more beside it, for the lines that compare some; half an hour
)";

using Words = std::vector<std::string>;

void Live(Player& player, double days) try { player.Live(days); } catch (const std::runtime_error& end) {
    player.Fault(end.what());
}

int Live(const Words& words) {
    Game::Options options{.seed = 1, .date = kFirstDay, .residents = true};
    bool keepsDiary = false, hasTwins = false;
    std::string curve;
    for (size_t i = 2; i < words.size(); ++i) {
        if (words[i] == "--diary")
            keepsDiary = true;
        else if (words[i] == "--seed")
            options.seed = std::stoull(words.at(++i));
        else if (words[i] == "--curve")
            curve = words.at(++i);
        else if (words[i] == "--data")
            options.data = words.at(++i);
        else if (words[i] == "--twins")
            hasTwins = true;
        else
            throw std::invalid_argument(words[i]);
    }
    const double days = std::stod(words.at(1));
    const Player::Style& style = words[0] == "keen" ? Player::kKeen : Player::kCasual;
    if (hasTwins)
        Twin::BeginAll([&](int luck, int lastDay) {
            const uint64_t seed = options.seed + 1000 * luck;
            Game game({.seed = seed, .date = kFirstDay, .residents = true});
            Player twin(game, style, seed, false);
            Live(twin, std::min(days, double(lastDay)));
            Twin::Stages stages;
            for (int day = 1; day <= twin.Day(); ++day) stages.push_back(twin.progress.StageAfter(day));
            return stages;
        });
    Game game(options);
    Player player(game, style, options.seed, keepsDiary);
    Live(player, days);
    if (!curve.empty()) DrawCurve(player, Format("{0}{1}", player.style.name, options.seed), curve);
    return PrintReport(player) ? 0 : 1;
}

}  // namespace

int main(int count, char** given) try {
    std::setvbuf(stdout, nullptr, _IOLBF, 0);
    const Words words(given + 1, given + count);
    if (words.at(0) == "keen" || words[0] == "casual") return Live(words);
    throw std::invalid_argument(words[0]);
} catch (const std::logic_error&) {
    std::fputs(kHelp, stderr);
    return 2;
} catch (const std::runtime_error& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
}
