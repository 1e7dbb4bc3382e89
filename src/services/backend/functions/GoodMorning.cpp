#include "records/title/ZO_WhiteListData.h"
#include "services/backend/functions/Functions.h"

// Begins the play of a login: it is now the only one of its account.
std::string GoodMorning(FunctionCall& call) {
    const auto maintenance = call.server.titleData.Read<ZO_WhiteListData>("WhiteList");
    return ToJson(ZO_Result_GoodMorning{.loginTracker = call.server.accounts.StartPlay(call.player),
                                        .mainTenanceIos = maintenance.maintenance_ios,
                                        .mainTenanceAos = maintenance.maintenance_android});
}
