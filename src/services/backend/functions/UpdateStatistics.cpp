#include "services/Deployment.h"
#include "services/backend/functions/Functions.h"

constexpr int kMaxIncrease = 1'000'000;

struct UpdateStatisticsArguments {
    std::string StatisticName;
    int Value = 0;
    FIELDS(StatisticName, Value)
};

// Adds to what all players have reached together; the master account carries the total.
std::string UpdateStatistics(FunctionCall& call) {
    const auto [name, value] = call.Read<UpdateStatisticsArguments>();
    const bool isShared = name == "event01_global" || name == "event01_global_02" || name == "event02_global" || name == "event02_global_02";
    if (!isShared || value < 1 || value > kMaxIncrease) Refuse(BackendError::kInvalidParameter, "Nothing to add to");
    const auto master = call.server.accounts.FindNumber(Deployment::MasterOf(call.player.titleId));
    const auto board = call.server.FindBoard(call.player.titleId, name);
    const int64_t total = int64_t(call.server.statistics.Get(board, master.value()).value_or(0)) + value;
    call.server.statistics.Set(board, *master, int(std::min<int64_t>(total, INT32_MAX)));
    return std::to_string(total);
}
