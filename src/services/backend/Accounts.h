#pragma once
#include "records/Calendar.h"
#include "services/BackendService.h"
#include "services/backend/Database.h"

// Who a call comes from, as the ticket says.
struct Caller {
    int64_t number = 0;  // the account's row
    std::string id;
    std::string titleId;
    std::string ticket;
    bool isOperator = false;
    bool isReady = false;         // "NewlyCreated" has prepared the account
    bool isCurrentLogin = false;  // false once a later login, or the operator, has ended this one
};

// Accounts of all worlds, the ways to sign in to them, and their public profiles.
class Accounts {
public:
    Accounts(Database& db, const std::function<Ticks()>& utc) : _db(db), _utc(utc) {}

    LoginReply Login(const std::string& titleId, const Credential&, bool createAccount);
    void Register(const std::string& titleId, const std::string& userName, const std::string& email,
                  const std::string& password);
    void Logout(const std::string& ticket);
    // A ticket expires a month after it was given, or kept alive, but for that of the login that plays.
    void KeepAlive(const Caller&);
    Caller Enter(const std::string& ticket);
    // What a player saves or is paid belongs to the login that may play.
    static void RequireCurrentLogin(const Caller&);

    void Link(const Caller&, const Credential&, bool force);
    void Unlink(const Caller&, Credential::Route, const std::string& id);
    void AddUserNamePassword(const Caller&, const std::string& userName, const std::string& password,
                             const std::string& email);
    void CheckRecoveryEmail(const std::string& titleId, const std::string& email);

    std::string SetDisplayName(const Caller&, const std::string& wanted);
    void SetAvatarUrl(const Caller&, const std::string& text);
    void SetLanguage(const Caller&, const std::string& entityId, const std::string& language, int expectedVersion);
    AccountInfo FindByDisplayName(const std::string& titleId, const std::string& name);
    CombinedInfo GetCombinedInfo(const Caller&);  // without the statistics

    // Starts the login's play and ends every other one. Answers its tracker, which is never 1.
    int StartPlay(const Caller&);
    void SetReady(const Caller&, const std::vector<std::string>& tags, int hourOffset);
    int GetHourOffset(const Caller&);

    std::optional<int64_t> FindNumber(const std::string& playerId);
    int64_t GetNumber(const std::string& titleId, const std::string& playerId);  // refuses a stranger to that world
    int64_t Create(const std::string& titleId, const std::string& playerId);

    // What the operator does.
    void Kick(const std::string& playerId);  // everybody, without an id
    void Ban(const std::string& playerId, bool banned);
    void SetOperator(const std::string& playerId, bool isOperator);
    void SetMaintenance(const std::string& titleId, bool on);

    // The games accounts that lead to a player with a name, the one that played last first.
    struct GamesProfile {
        std::string identity, name;
    };
    std::vector<GamesProfile> GamesProfiles();
    bool KnowsGamesAccount(const std::string& identity);

    // A platform's word for who somebody is, good for one login.
    std::string IssueProof(Credential::Route, const std::string& identity, const std::string& context = "");

private:
    std::string Identify(const Credential&);
    void CheckPassword(const std::string& password, const std::string& hash);
    void AddPassword(int64_t account, const std::string& titleId, const std::string& userName, const std::string& email,
                     const std::string& hash);
    void EndWaitingLogins(int64_t account);
    void CheckMaintenance(const std::string& titleId, bool isOperator);

    Database& _db;
    const std::function<Ticks()>& _utc;
};

// Random hexadecimal digits that nobody can guess.
std::string RandomDigits(int count);
