#include <cstdlib>

#include "TradeTest.h"
#include "program/cuts/Account.h"
#include "program/cuts/OwnProcess.h"

// The clock is wrong at a start or two, before or after a trade, and then right again: nothing of it may be gone.

namespace fs = std::filesystem;

namespace {

enum class Done { Before, UnderAWrongClock };

// What isn't lost when it is no more.
bool MayGo(const std::string& line) {
    static constexpr std::string_view kMayGo[] = {
        "/GamePlayData/virtualCurrency/",    // it is among the goods
        "/GamePlayData/eventDataList/",      // other runs of an event move the lines
        "/Scores/world_boss",                // once its day seemed over, it was paid
        "/Attendation/last",                 // there may be one more stamp
        "/BattleData/tribeTowerData/week"};  // none
    return std::ranges::any_of(kMayGo, [&](std::string_view start) { return line.starts_with(start); });
}

std::string Losses(const Account& before, const Account& after) {
    std::string lost;
    for (const auto& [line, value] : before) {
        const auto found = after.find(line);
        const std::string now = found == after.end() ? "none" : found->second;
        if (now != value && std::atof(now.c_str()) <= std::atof(value.c_str()) && !MayGo(line))
            lost += Format("\n    {0}: {1} -> {2}", line, value, now);
    }
    return lost;
}

std::string Losses(const std::map<std::string, double>& before, const std::map<std::string, double>& after) {
    std::string lost;
    for (const auto& [name, amount] : before)
        if (after.at(name) < amount - 1 - 1e-6 * amount &&
            name != Owned(ItemType::DropItem))  // of one run of its event
            lost += Format("\n    {0}: {1} -> {2}", name, amount, after.at(name));
    return lost;
}

class WrongClocks : public TradeTest {
protected:
    void Play(int daysWrong, Done when) {
        const fs::path folder = own / "game";
        fs::remove_all(folder);
        Equip(folder);
        const Ticks wrong = daysWrong * kTicksPerDay;
        Account account;
        std::map<std::string, double> owned;
        Ticks now = *FromIsoText(kNoon) + kTicksPerHour;
        {
            StillGame game(folder, ToIsoText(now + (when == Done::Before ? 0 : wrong)));
            Prepare(game);
            if (GetParam().setUp) GetParam().setUp();
            if (!game.Try(GetParam().way) || !Act(game, GetParam().one)) return;  // it is not to be had on that day
            account = ReadAccount();
            owned = OwnedGoods();
            now = *FromIsoText(game.Date()) - (when == Done::Before ? 0 : wrong);
            game.Close();
        }
        for (int start = 0; start < 2; ++start) {
            StillGame game(folder, ToIsoText(now + wrong + start * 34 * kTicksPerHour));
            game.SignIn();
            game.Close();
        }
        StillGame game(folder, ToIsoText(now + 2 * kTicksPerHour));
        game.SignIn();
        // Done on another day, it leaves today's limits and missions alone.
        std::string lost = Losses(owned, OwnedGoods());
        if (when == Done::Before) lost += Losses(account, ReadAccount());
        if (!lost.empty()) throw std::runtime_error("this is gone:" + lost);
    }
};

}  // namespace

TEST_P(WrongClocks, TakeNothing) {
    constexpr size_t kShare = 10;
    for (const int days : {1, 9, 365, -1, -365})
        for (const Done when : {Done::Before, Done::UnderAWrongClock}) {
            if (!IsInShare(kShare)) continue;
            const std::string fault = InOwnProcess(own / "log", [&] { Play(days, when); });
            if (!fault.empty())
                ADD_FAILURE() << "wrong by " << days << " days, " << (when == Done::Before ? "after" : "and before")
                              << " the trade: " << fault;
        }
}

// The tower's party is that of a certain week.
static Trades TradesOfAnyWeek() {
    Trades trades = WithoutVariants();
    std::erase_if(trades, [](const Trade& trade) { return trade.first.find("Menu_TribeTower") != trade.first.npos; });
    return trades;
}

INSTANTIATE_TEST_SUITE_P(Trade, WrongClocks, testing::ValuesIn(TradesOfAnyWeek()), NameOfTrade);
