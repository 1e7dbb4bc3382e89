#pragma once
#include "backend/BackendBridge.h"
#include "records/FunctionResults.h"

// The reads that turn a sign-in into a player, without anything to be seen: LoginController shows them, and decides
// what comes before and after.
class LoginChain {
public:
    // After the sign-in. An account that exists goes on by itself; a new one waits for ZO_CloudScript::NewlyCreated.
    static void Begin();
    // Starts what follows a step that the result bus has announced. The last one to be announced is GetAccountInfo.
    static void Follow(BackendApiMethods done, const std::function<void(const ZO_Result_GoodMorning*)>& onGoodMorning);
};
