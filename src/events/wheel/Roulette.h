#pragma once
#include "records/tables/LiveEvents.h"

// The rules of the lucky wheel: eight prizes a day out of the table's pool, each as likely as its `condition` is large.
// All is drawn on the device.
class Roulette {
public:
    enum class RouletteIndex { Five, Eleven };
    using Rows = data_EventRewardInfo::List;
    static constexpr int WHEEL_PIECE_COUNT = 8;

    static Rows PiecesOfToday();  // drawn at the first call of a day; empty when the pool is too small
    static double TotalWeight(const Rows& pieces);
    static std::vector<int> GetRandomResult(const Rows& pieces, RouletteIndex batch);  // places on the wheel

    static double Tickets();
    static int CostOf(RouletteIndex batch);
    static bool CanPay(RouletteIndex batch) { return Tickets() >= CostOf(batch); }
    // Takes the tickets and gives the prizes, or does neither.
    static bool Settle(RouletteIndex batch, const Rows& won);

private:
    static std::vector<int> SetRandomList(int poolSize);
};
