/*
 * Picks the eight prizes of the day, draws batches from them by weight and settles tickets against
 * rewards. The day's choice is kept in the player's local data, so later calls on that day return
 * the same wheel in the same order.
 */
#include "events/wheel/Roulette.h"

#include <numeric>

#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "events/hub/EventRewards.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ServerClock.h"
#include "records/tables/GameData.h"

static constexpr const char* kRouletteRows = "EventRoulette";

Roulette::Rows Roulette::PiecesOfToday() {
    const auto* pool = data_EventRewardInfo::FindAll(kRouletteRows);
    if (!pool || pool->size() < WHEEL_PIECE_COUNT) return {};

    ZO_LocalEventData& wheel = ZO_PlayerData::localData.local_eventData;
    const auto rowOf = [](int index) { return data_EventRewardInfo::FindIndex(kRouletteRows, index); };
    const int today = ServerClock::Today().dayOfYear;
    // A wheel that was saved with another table may name rows that are gone.
    const bool isWhole =
        wheel.wheel_dataList.size() == WHEEL_PIECE_COUNT && std::ranges::all_of(wheel.wheel_dataList, rowOf);
    // A new day or a damaged list leads to a fresh draw, saved at once so that the wheel survives
    // a restart.
    if (wheel.wheel_dayCount != today || !isWhole) {
        wheel = {today, SetRandomList(int(pool->size()))};
        ZO_PlayerData::SaveLocalData();
    }
    Rows pieces;
    for (const int index : wheel.wheel_dataList)
        if (const data_EventRewardInfo* row = rowOf(index)) pieces.push_back(row);
    return pieces;
}

// Shuffling the whole pool and keeping the front gives eight different rows. A pool smaller than
// eight would be padded with zeros, so the caller rules that out.
std::vector<int> Roulette::SetRandomList(int poolSize) {
    std::vector<int> indices(poolSize);
    std::iota(indices.begin(), indices.end(), 0);
    ZO_Utils::Shuffle(indices);
    indices.resize(WHEEL_PIECE_COUNT);
    return indices;
}

double Roulette::TotalWeight(const Rows& pieces) {
    double total = 0;
    for (const data_EventRewardInfo* piece : pieces) total += piece->condition;
    return total;
}

std::vector<int> Roulette::GetRandomResult(const Rows& pieces, RouletteIndex batch) {
    std::vector<int> places(batch == RouletteIndex::Five ? 5 : 11);
    for (int& place : places) {
        // Walks along the weights: with 50, 30 and 20, a draw of 65 passes the first, leaves 15
        // and stops at place 1. Draws are independent, so a prize can repeat, and the last piece
        // takes whatever remains.
        int drawn = Platform::Get().random.Int(0, int(TotalWeight(pieces)));
        while (place + 1 < int(pieces.size()) && drawn >= pieces[place]->condition) drawn -= pieces[place++]->condition;
    }
    return places;
}

double Roulette::Tickets() { return Purse::Owned(ItemType::RouletteTicket); }

int Roulette::CostOf(RouletteIndex batch) {
    const auto& constants = Tables().constData;
    return int(batch == RouletteIndex::Five ? constants.rouletteFiveCost : constants.rouletteElevenCost);
}

bool Roulette::Settle(RouletteIndex batch, const Rows& won) {
    // Paying comes first, so a refused payment grants nothing.
    if (!Purse::Spend(ItemType::RouletteTicket, CostOf(batch))) return false;
    EventRewards::Grant(won);
    return true;
}
