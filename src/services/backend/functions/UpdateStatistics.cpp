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
    const bool isShared = name == "event01_global" || name == "event01_global_02" || name == "event02_global" ||
                          name == "event02_global_02";
    if (!isShared || value < 1 || value > kMaxIncrease) Refuse(BackendError::kInvalidParameter, "Nothing to add to");
    return std::to_string(call.server.AddToSharedTotal(call.player.titleId, name, value));
}
