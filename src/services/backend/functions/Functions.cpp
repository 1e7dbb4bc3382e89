#include "services/backend/functions/Functions.h"

#include <nlohmann/json.hpp>

#include "services/backend/functions/Products.h"

using nlohmann::json;

constexpr size_t kMaxArguments = 1 << 20;
constexpr int64_t kKeptAnswers = 8;

// By the names that the game calls. A new function is a file beside this one, a name in Functions.h and a line here.
static const std::map<std::string, ServerFunction*> kFunctions = {
    {"GoodMorning", GoodMorning},
    {"NewlyCreated", NewlyCreated},
    {"UpdateWT", UpdateWT},
    {"UpdateStatistics", UpdateStatistics},
    {"ResetLimitedData", ResetLimitedData},
    {"ResetTimeSpData", ResetTimeSpData},
    {"UpdateCostumeAbility", UpdateCostumeAbility},
    {"EnchantArtifact", EnchantArtifact},
    {"GrantMonsterSpawnItem", GrantMonsterSpawnItem},
    {"GrantWeaponSpawnItem", GrantWeaponSpawnItem},
    {"GrantPetSpawnItem", GrantPetSpawnItem},
    {"PurchaseProduct_Item", PurchaseProduct_Item},
    {"ExchangeProduct_Item", PurchaseProduct_Item},
    {"RewardEvent_Item", RewardEvent_Item},
    {"RequestEvent_Item", RequestEvent_Item},
    {"EventProduct_Item", EventProduct_Item},
    {"ThreeMeal_ForKor", ThreeMeal_ForKor},
    {"SdM", SdM},
    {"GenericMail_Number", GenericMail_Number},
    {"RmM", RmM},
    {"Redeem", Redeem},
    {"CS_SendMail", CS_SendMail},
};

// True when no null hides anywhere: our records would read it as "unchanged".
static bool IsWhole(const json& value) {
    if (value.is_structured())
        for (const json& part : value)
            if (!IsWhole(part)) return false;
    return !value.is_null();
}

// The arguments have been read as a record, so their levels are few.
void FunctionCall::CheckShape(const std::string& fields) const {
    const json given = json::parse(_arguments, nullptr, false);
    if (!given.is_object() || !IsWhole(given))
        Refuse(BackendError::kInvalidParameter, "The arguments are no whole object");
    const json wanted = json::parse(fields);
    for (const auto& [name, value] : wanted.items())
        if (!given.contains(name)) Refuse(BackendError::kInvalidParameter, name + " is missing");
}

// The answer that a repeated call got the first time, with the wallet as it is by now.
static std::optional<std::string> FindAnswer(BackendServer& server, const Player& player, const std::string& function,
                                             const std::string& requestId) {
    std::string reply;
    {
        auto found = server.db.Ask("SELECT reply, function FROM answered WHERE account = ? AND request = ?",
                                   player.number, requestId);
        if (!found.Next()) return {};
        if (found.Text(1) != function)
            Refuse(BackendError::kInvalidParameter, "This request id was another function's");
        reply = found.Text(0);
    }
    json answer = json::parse(reply);
    if (answer.contains("resultWallet"))
        answer["resultWallet"] = json::parse(server.sections.ReadText(player.number, "WT"));
    return answer.dump();
}

static void KeepAnswer(BackendServer& server, const Player& player, const std::string& function,
                       const std::string& requestId, const std::string& reply) {
    server.db.Run(
        "INSERT INTO answered (account, function, request, reply, stamp) "
        "SELECT ?, ?, ?, ?, COALESCE(MAX(stamp), 0) + 1 FROM answered WHERE account = ?",
        player.number, function, requestId, reply, player.number);
    server.db.Run(
        "DELETE FROM answered WHERE account = ? AND stamp <= (SELECT MAX(stamp) FROM answered WHERE account = ?) - ?",
        player.number, player.number, kKeptAnswers);
}

std::optional<BackendError> BackendServer::Execute(const std::string& ticket, const std::string& name,
                                                   const std::string& arguments, const std::string& requestId,
                                                   FunctionReply& reply) {
    reply.functionName = name;
    bool inside = false, empty = false;
    const auto error = Carry("ExecuteFunction", [&] {
        const Player player = accounts.Enter(ticket);
        Accounts::RequireCurrentLogin(player);
        const auto function = kFunctions.find(name);
        if (function == kFunctions.end()) Refuse(BackendError::kNotFound, "There is no function of this name");
        if (arguments.size() > kMaxArguments || requestId.size() > 100)
            Refuse(BackendError::kInvalidParameter, "The arguments are too long");
        if (!requestId.empty() && (reply.result = FindAnswer(*this, player, name, requestId))) return;

        inside = true;
        try {
            FunctionCall call(*this, player, arguments);
            reply.result = function->second(call);
        } catch (const NothingGranted&) {
            empty = true;
            throw Refusal{};  // undoes what it did until here
        }
        if (!requestId.empty()) KeepAnswer(*this, player, name, requestId, *reply.result);
    });
    if (!error) return {};
    reply.result.reset();
    if (empty) return {};
    // A broken database is no refusal: the caller may try again.
    if (!inside || error->httpCode == 500) return error;
    reply.error = {.name = "FunctionRefused", .message = error->message};
    return {};
}

bool CarryStorePurchase(BackendServer& server, const std::string& ticket, const std::string& iapId,
                        const std::string& receipt) {
    return !server.Carry("Purchase", [&] {
        const Player player = server.accounts.Enter(ticket);
        Accounts::RequireCurrentLogin(player);
        if (FindAnswer(server, player, "Purchase", receipt)) return;
        const std::string noArguments;
        FunctionCall call(server, player, noArguments);
        GrantStorePurchase(call, iapId);
        KeepAnswer(server, player, "Purchase", receipt, "{}");
    });
}
