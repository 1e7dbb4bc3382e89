#include "services/backend/functions/Functions.h"

struct UpdateUserStatisticsArguments {
    std::string StatisticName;
    int Value = 0;
    Ticks Time = 0;
    FIELDS(StatisticName, Value, Time)
};

// What the player has reached, and when.
std::string UpdateUserStatistics(FunctionCall& call) {
    const auto [name, value, time] = call.Read<UpdateUserStatisticsArguments>();
    call.server.WriteStatistic(call.player, name, value, time);
    return "true";
}
