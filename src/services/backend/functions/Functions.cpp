/*
 * Runs the server functions that the game calls by name, each request or batch in one transaction,
 * and remembers the answers so that a repeated request gets them without running again. Execute
 * and ExecuteTogether both lead to ExecuteAll, which looks for kept answers, runs the functions,
 * writes the sections sent along and keeps the new answers. Store purchases take the same path in
 * short, with the receipt as their request id.
 */
#include "services/backend/functions/Functions.h"

#include <nlohmann/json.hpp>

#include "services/backend/functions/Products.h"

using nlohmann::json;

// 1,048,576 bytes for each function's arguments.
constexpr size_t kMaxArguments = 1 << 20;
// For each account and each kind of answer; receipts are exempt.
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
    {"UpdateUserStatistics", UpdateUserStatistics},
    {"ChangeNickName", ChangeNickName},
};

// True when no null hides anywhere: our records would read it as "unchanged".
static bool IsWhole(const json& value) {
    // Empty objects and lists are whole, as there is nothing in them to be null.
    if (value.is_structured())
        for (const json& part : value)
            if (!IsWhole(part)) return false;
    return !value.is_null();
}

// The arguments have been read as a record, so their levels are few.
void FunctionCall::CheckShape(const std::string& fields) const {
    // Parsed a second time, because a filled record no longer shows which fields were given. The
    // wanted names come from a default record written as JSON. Unknown names pass, and a name
    // missing inside a nested record goes unnoticed here.
    const json given = json::parse(_arguments, nullptr, false);
    if (!given.is_object() || !IsWhole(given))
        Refuse(BackendError::kInvalidParameter, "The arguments are no whole object");
    const json wanted = json::parse(fields);
    for (const auto& [name, value] : wanted.items())
        if (!given.contains(name)) Refuse(BackendError::kInvalidParameter, name + " is missing");
}

// How long an answer is kept: requests of one kind never push out another's. One that holds sections is sent again
// until it is answered, and no other of its kind before.
enum class AnswerKind { Single, Together, Receipt };

// What a repeated request got the first time, with the wallet as it is by now.
static bool FindAnswers(BackendServer& server, const Caller& player, const std::string& requestId,
                        std::vector<FunctionReply>& replies) {
    std::string names, results;
    {
        // The block ends this query before the next ones begin.
        auto found = server.db.Ask("SELECT function, reply FROM answered WHERE account = ? AND request = ?",
                                   player.number, requestId);
        if (!found.Next()) return false;
        names = found.Text(0);
        results = found.Text(1);
    }
    std::string asked;
    for (const FunctionReply& reply : replies) asked += (asked.empty() ? "" : " ") + reply.functionName;
    // Names are compared in order: "GoodMorning UpdateWT" doesn't match the same two the other way
    // round. A match also means as many answers as replies, on which the loop below relies.
    if (names != asked) Refuse(BackendError::kInvalidParameter, "This request id was another function's");
    json answers = json::parse(results);
    if (!answers.is_array()) answers = json::array({answers});  // as older services kept them
    for (size_t i = 0; i < replies.size(); ++i) {
        // An old wallet would set the game back to before its later purchases. Answers that are no
        // objects, such as true, contain nothing and stay as they are.
        if (answers[i].contains("resultWallet"))
            answers[i]["resultWallet"] = json::parse(server.sections.ReadText(player.number, "WT"));
        replies[i].result = answers[i].dump();
    }
    return true;
}

// Each reply must have its result by now. The results, JSON themselves, are joined into one list,
// which FindAnswers takes apart again.
static void KeepAnswers(BackendServer& server, const Caller& player, AnswerKind kind, const std::string& requestId,
                        const std::vector<FunctionReply>& replies) {
    std::string names, results;
    for (const FunctionReply& reply : replies) {
        names += (names.empty() ? "" : " ") + reply.functionName;
        results += (results.empty() ? "[" : ",") + *reply.result;
    }
    // Stamps count up per account across all kinds. MAX over no rows still gives one row, so an
    // account's first answer gets stamp 1.
    server.db.Run(
        "INSERT INTO answered (account, function, request, reply, kind, stamp) "
        "SELECT ?, ?, ?, ?, ?, COALESCE(MAX(stamp), 0) + 1 FROM answered WHERE account = ?",
        player.number, names, requestId, results + "]", int64_t(kind), player.number);
    // Receipts stay, so that an old one can't be granted a second time.
    if (kind == AnswerKind::Receipt) return;
    // Skipping 8 finds the ninth newest: of stamps 1 to 9 that is 1, and 2 to 9 remain. With eight
    // or fewer the inner query gives NULL, and nothing is deleted.
    server.db.Run(
        "DELETE FROM answered WHERE account = ? AND kind = ? AND stamp <= "
        "(SELECT stamp FROM answered WHERE account = ? AND kind = ? ORDER BY stamp DESC LIMIT 1 OFFSET ?)",
        player.number, int64_t(kind), player.number, int64_t(kind), kKeptAnswers);
}

// Either the whole batch takes effect or none of it. A refusal by a function is no error of the
// request: it comes back in the replies. Here isInside tells whether a function was running, and
// done which one.
static std::optional<BackendError> ExecuteAll(BackendServer& server, const std::string& ticket, AnswerKind kind,
                                              const std::string& requestId,
                                              const std::vector<FunctionRequest>& requests, const DataMap& sections,
                                              std::vector<FunctionReply>& replies) {
    size_t done = 0;
    bool isInside = false, isEmpty = false;
    const auto error = server.Carry("ExecuteFunction", [&] {
        isInside = isEmpty = false;  // it may be begun again
        const Caller player = server.accounts.Enter(ticket);
        Accounts::RequireCurrentLogin(player);
        if (requestId.size() > 100) Refuse(BackendError::kInvalidParameter, "The request id is too long");
        replies.clear();
        for (const FunctionRequest& request : requests) {
            replies.emplace_back().functionName = request.name;
            // Names and sizes of the whole batch are checked before the first function runs, so a
            // bad one fails the request itself.
            if (!kFunctions.contains(request.name))
                Refuse(BackendError::kNotFound, "There is no function of this name");
            if (request.arguments.size() > kMaxArguments)
                Refuse(BackendError::kInvalidParameter, "The arguments are too long");
        }
        // A repeat ends here, so the sections sent along aren't written a second time either.
        if (!requestId.empty() && FindAnswers(server, player, requestId, replies)) return;

        isInside = true;
        try {
            for (done = 0; done < requests.size(); ++done) {
                FunctionCall call(server, player, requests[done].arguments);
                replies[done].result = kFunctions.at(requests[done].name)(call);
            }
        } catch (const NothingGranted&) {
            isEmpty = true;
            throw Refusal{};  // undoes what was done until here
        }
        // From here on a failure concerns the sections or the kept answers, so it is the request's
        // error and not a function's.
        isInside = false;
        if (!sections.empty()) {
            server.sections.WriteFor(player, sections, "Public");
            server.accounts.KeepAlive(player);
        }
        // Kept in the same transaction as the changes, and just on success: a refused request may
        // be sent again under its id.
        if (!requestId.empty()) KeepAnswers(server, player, kind, requestId, replies);
    });
    if (!error) return {};
    // A broken database is no refusal: the caller may try again.
    if (!isEmpty && (!isInside || error->httpCode == 500)) return error;
    // If the second of three functions refuses, done is 1 and two replies remain, the last being
    // the one that refused. After NothingGranted it has neither result nor error.
    replies.resize(done + 1);
    replies.back().result.reset();
    if (!isEmpty) replies.back().error = {.name = "FunctionRefused", .message = error->message};
    return {};
}

std::optional<BackendError> BackendServer::ExecuteTogether(const std::string& ticket, const std::string& requestId,
                                                           const std::vector<FunctionRequest>& requests,
                                                           const DataMap& sections,
                                                           std::vector<FunctionReply>& replies) {
    return ExecuteAll(*this, ticket, AnswerKind::Together, requestId, requests, sections, replies);
}

std::optional<BackendError> BackendServer::Execute(const std::string& ticket, const std::string& name,
                                                   const std::string& arguments, const std::string& requestId,
                                                   FunctionReply& reply) {
    std::vector<FunctionReply> replies;
    const auto error = ExecuteAll(*this, ticket, AnswerKind::Single, requestId, {{name, arguments}}, {}, replies);
    // There are no replies when the ticket or login was refused before the list was filled; the
    // answer still bears its name.
    reply = replies.empty() ? FunctionReply{.functionName = name} : replies.front();
    return error;
}

// The receipt is looked up before the login is checked, so one that was granted already succeeds
// even from an outdated login. Grant and receipt are written in one transaction, so neither stands
// without the other.
std::optional<BackendError> CarryStorePurchase(BackendServer& server, const std::string& ticket,
                                               const std::string& iapId, const std::string& receipt) {
    return server.Carry("Purchase", [&] {
        const Caller player = server.accounts.Enter(ticket);
        std::vector<FunctionReply> paid{{.functionName = "Purchase", .result = "{}"}};
        if (FindAnswers(server, player, receipt, paid)) return;
        Accounts::RequireCurrentLogin(player);
        // Needs a name of its own: FunctionCall keeps a reference to it, and a temporary would be
        // gone by the next line.
        const std::string noArguments;
        FunctionCall call(server, player, noArguments);
        GrantStorePurchase(call, iapId);
        KeepAnswers(server, player, AnswerKind::Receipt, receipt, paid);
    });
}
