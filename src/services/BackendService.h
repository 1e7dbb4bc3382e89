#pragma once
#include "engine/data/Record.h"

// The game's backend: accounts, the player's saved sections, title data, statistics, leaderboards and server functions.
//
// Every operation returns at once. Later, while Services::Deliver runs, exactly one of its two callbacks is called,
// once; either may be left out. Times are ticks: 100 nanoseconds, counted from the first of January of the year 1, UTC.

template <class Reply>
using OnReply = std::function<void(const Reply&)>;

struct BackendError {
    // Those that callers tell apart. Others only carry their message.
    enum Code {
        kNoAnswer = 1,  // the request or its answer was lost: it may have been carried out
        kInvalidParameter = 1000,
        kAccountNotFound = 1001,
        kAccountBanned = 1002,
        kWrongPassword = 1003,
        kInvalidUserName = 1007,
        kAlreadyLinked = 1012,
        kMaintenance = 1191,
        kNameTaken = 2001,
        kNotSignedIn = 2002,
        kLoginReplaced = 2003,  // a later login of this account, or the operator, has ended this one
        kNotAllowed = 2004,
        kNotFound = 2005,
    };
    int code = kNoAnswer;
    int httpCode = 0;
    std::string httpStatus;
    std::string path;  // of the operation, such as "/Client/UpdateUserData"
    std::string message;
    // For invalid parameters: what is wrong with which. For a banned account: its "PlayerId".
    std::map<std::string, std::vector<std::string>> details;

    std::string Text() const;  // in one line, for reports
    // Nobody has looked at the request. If the answer to an earlier try was lost, it may have been carried out then.
    bool IsAtTheDoor() const {
        return code == kMaintenance || code == kLoginReplaced || code == kNotSignedIn || code == kAccountBanned;
    }
};
using OnBackendError = std::function<void(const BackendError&)>;

// One way to prove who is there.
struct Credential {
    enum Route { kCustomId, kGamesAccount, kGameCenter, kAndroidDevice, kIosDevice, kUserName, kEmail, kSocial };
    Route route = kCustomId;
    std::string id;  // custom or device id, server auth code, Game Center player id, user name, e-mail, access token
    std::string secret;                         // password, or the Game Center signature
    std::string publicKeyUrl, salt, timestamp;  // Game Center only

    static Credential CustomId(std::string id) { return {kCustomId, std::move(id)}; }
    static Credential GamesAccount(std::string serverAuthCode) { return {kGamesAccount, std::move(serverAuthCode)}; }
    static Credential AndroidDevice(std::string id) { return {kAndroidDevice, std::move(id)}; }
    static Credential IosDevice(std::string id) { return {kIosDevice, std::move(id)}; }
    static Credential UserName(std::string name, std::string password) {
        return {kUserName, std::move(name), std::move(password)};
    }
    static Credential Email(std::string email, std::string password) {
        return {kEmail, std::move(email), std::move(password)};
    }
    static Credential Social(std::string accessToken) { return {kSocial, std::move(accessToken)}; }
    static Credential GameCenter(std::string playerId, std::string publicKeyUrl, uint64_t timestamp,
                                 std::string signature, std::string salt) {
        return {kGameCenter,     std::move(playerId),      std::move(signature), std::move(publicKeyUrl),
                std::move(salt), std::to_string(timestamp)};
    }
};

struct LoginReply {
    std::string playerId;
    std::string ticket;
    bool newlyCreated = false;
    std::optional<int64_t> lastLoginTime;  // none at the first login, and until "NewlyCreated" has prepared the account
};

struct AccountInfo {
    std::string playerId;
    std::string displayName;  // empty until the player has chosen one
    std::string entityId;     // the title player account, which owns the profile
    std::string entityType;
    std::string customId, googleId;  // what is linked; only the player is told
    FIELDS(playerId, displayName, entityId, entityType, customId, googleId)
};

struct CombinedInfo {
    AccountInfo account;
    std::string avatarUrl;          // plain text of 3 to 30 characters
    std::vector<std::string> tags;  // such as "title.A17C3.channel_02"
    std::map<std::string, int> statistics;
};

struct LeaderboardEntry {
    std::string playerId;
    std::string displayName;  // may be empty
    std::string avatarUrl;
    int position = 0;  // 0 is the first place, -1 is not listed
    int value = 0;
    FIELDS(playerId, displayName, avatarUrl, position, value)
};

struct NewsItem {
    int64_t time = 0;
    std::string title;
    std::string body;  // JSON
};

struct FunctionReply {
    struct Error {
        std::string name, message, stackTrace;
    };
    std::string functionName;
    std::optional<Error> error;
    std::optional<std::string> result;  // JSON; none is a refusal without an error
    std::vector<std::string> logs;
};

struct FunctionRequest {
    std::string name;
    std::string arguments;  // JSON
};

using DataMap = std::map<std::string, std::string>;  // key -> JSON text

class BackendService {
public:
    virtual ~BackendService() = default;

    // The world that the next login enters. Worlds share nothing.
    std::string titleId;

    // Signing in. The service keeps the ticket; later operations act for that player.
    virtual void Login(const Credential&, bool createAccount, OnReply<LoginReply>, OnBackendError) = 0;
    virtual void Register(const std::string& userName, const std::string& email, const std::string& password,
                          std::function<void()>, OnBackendError) = 0;
    virtual void Logout() = 0;
    virtual bool IsLoggedIn() const = 0;

    // The account of this login.
    virtual void Link(const Credential&, bool force, std::function<void()>, OnBackendError) = 0;
    // Without an id, whatever is linked by that route.
    virtual void Unlink(Credential::Route, const std::string& id, std::function<void()>, OnBackendError) = 0;
    virtual void AddUserNamePassword(const std::string& userName, const std::string& password, const std::string& email,
                                     std::function<void()>, OnBackendError) = 0;
    virtual void SendRecoveryEmail(const std::string& email, std::function<void()>, OnBackendError) = 0;
    virtual void UpdateDisplayName(const std::string& name, OnReply<std::string>, OnBackendError) = 0;
    virtual void UpdateAvatarUrl(const std::string& text, std::function<void()>, OnBackendError) = 0;
    // An expected version of 0 sets the language whatever the profile's version is.
    virtual void SetProfileLanguage(const std::string& entityId, const std::string& language, int expectedVersion,
                                    std::function<void()>, OnBackendError) = 0;
    virtual void GetAccountInfo(const std::string& displayName, OnReply<AccountInfo>, OnBackendError) = 0;
    virtual void GetCombinedInfo(OnReply<CombinedInfo>, OnBackendError) = 0;

    // Sections. A reply holds the keys that exist; of another player those that are public.
    virtual void GetUserData(const std::string& playerId, const std::vector<std::string>& keys, OnReply<DataMap>,
                             OnBackendError) = 0;
    virtual void GetUserReadOnlyData(const std::string& playerId, const std::vector<std::string>& keys,
                                     OnReply<DataMap>, OnBackendError) = 0;
    // All or nothing, up to ten keys; the permission is "Public" or "Private".
    virtual void UpdateUserData(const DataMap&, const std::string& permission, std::function<void()>,
                                OnBackendError) = 0;

    virtual void GetTitleData(const std::vector<std::string>& keys, OnReply<DataMap>, OnBackendError) = 0;
    virtual void GetTitleNews(int count, OnReply<std::vector<NewsItem>>, OnBackendError) = 0;  // newest first
    virtual void GetTime(OnReply<int64_t>, OnBackendError) = 0;

    // Players write their statistics with the function "UpdateUserStatistics".
    virtual void GetLeaderboard(const std::string& name, int start, int count, OnReply<std::vector<LeaderboardEntry>>,
                                OnBackendError) = 0;
    virtual void GetLeaderboardAroundPlayer(const std::string& name, int count, OnReply<std::vector<LeaderboardEntry>>,
                                            OnBackendError) = 0;

    // A call that is repeated with the same request id gets the first call's answer and is not carried out again.
    // So a caller that got no answer repeats it with its id until one comes; without an id every call counts.
    virtual void ExecuteFunction(const std::string& name, const std::string& arguments, const std::string& requestId,
                                 OnReply<FunctionReply>, OnBackendError) = 0;
    // Functions and sections that belong together: all of them are carried out and stored, in this order, or nothing
    // is. The function that refuses has the last reply. The request id is as above, for all of them.
    virtual void ExecuteTogether(const std::string& requestId, const std::vector<FunctionRequest>&,
                                 const DataMap& sections, OnReply<std::vector<FunctionReply>>, OnBackendError) = 0;

    // Telemetry: kept, never read by the game. The body is JSON.
    virtual void WritePlayerEvent(const std::string& name, const std::string& body) = 0;
    virtual void WriteTelemetryEvent(const std::string& space, const std::string& name, int64_t time,
                                     const std::string& body) = 0;
};
