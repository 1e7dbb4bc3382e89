/*
 * Checks that tapping on and on at a button on the way to a trade costs the player nothing. The
 * test cuts the trade's script into steps and picks the presses that lead to another press. For
 * each one chosen, Play starts a fresh game, takes the earlier steps calmly and lets Drum do the
 * tapping between two counts of the goods.
 */
#include <set>

#include "TradeTest.h"
#include "program/InReach.h"
#include "program/PlayScript.h"
#include "program/cuts/OwnProcess.h"

// An impatient finger taps on and on where it is. Nothing is paid on the way to a trade: a tap that leads on to another
// costs nothing, however often it is repeated.

namespace {

struct Hastes : TradeTest {
    static void Drum(StillGame& game, const std::string& address) {
        game.Do("expect " + address + "; wait 1");
        // Found once: the later taps hit the same point, whatever has opened there by then.
        const std::optional<FingerTarget> target = FindInReach(address);
        if (!target) throw std::runtime_error("it is not in reach");
        for (int tap = 0; tap < 16; ++tap) {
            game.GetPlatform().Touch(Phase::Down, target->at);
            game.Advance(0.05);
            game.GetPlatform().Touch(Phase::Up, target->at);
            game.Advance(0.17);
        }
        game.Advance(3);
        game.Rest();
    }

    void Play(const std::vector<std::string>& calm, const std::string& hasty) {
        std::filesystem::remove_all(own / "game");
        Equip(own / "game");
        StillGame game(own / "game", kNoon);
        Prepare(game);
        if (GetParam().setUp) GetParam().setUp();
        for (const std::string& step : calm) game.Do(step + "; wait 1");
        // Counted after the calm steps, so that what they cost isn't blamed on the taps.
        const auto before = OwnedGoods();
        Drum(game, hasty);
        auto after = OwnedGoods();
        // Only a loss is a fault. Mails are left out, as reading one empties it.
        for (const auto& [good, amount] : before)
            if (after[good] < amount && !good.ends_with(" in a mail"))
                throw std::runtime_error(Format("{0}: {1} instead of {2}", good, after[good], amount));
    }
};

}  // namespace

TEST_P(Hastes, PayNothingOnTheWay) {
    constexpr size_t kShare = 4;
    static std::set<std::string> tried;  // many ways begin alike
    const std::string press = "press ";
    const PlayScript script(GetParam().way + "; " + GetParam().one);
    std::vector<std::string> steps;
    for (const PlayScript::Step& step : script.Steps())
        if (!step.text.starts_with("wait ")) steps.push_back(step.text);

    std::string way = GetParam().first;
    std::vector<std::string> calm;
    for (size_t i = 0; i + 1 < steps.size(); ++i) {
        way += "; " + steps[i];
        const bool saysYes = steps[i].ends_with("acceptButton");
        // In "press MenuHunter; press Menu_Hunter; press ButtonAttack" the first two lead on; the
        // last is the trade itself.
        const bool leadsOn = steps[i].starts_with(press) && steps[i + 1].starts_with(press) && !saysYes;
        if (leadsOn && tried.insert(way).second && IsInShare(kShare)) {
            const std::string fault = InOwnProcess(own / "log", [&] { Play(calm, steps[i].substr(press.size())); });
            EXPECT_EQ(fault, "") << way;
        }
        // Added only now, so that Play gets just the steps before the one it hastens.
        calm.push_back(steps[i]);
    }
}

INSTANTIATE_TEST_SUITE_P(Trade, Hastes, testing::ValuesIn(WithoutVariants()), NameOfTrade);
