/*
 * Implements the backend's interface on top of a server object and a wire that carries the calls
 * to it. The public operations return without a result; what comes of them arrives through the
 * callbacks, of which either may be empty. Login has to be answered before the operations for a
 * signed-in player can succeed, since these send the ticket it brought. Events are the exception:
 * they are accepted at any time, have no callbacks, and are stored later in batches.
 */
#pragma once
#include "services/backend/BackendServer.h"
#include "services/local/Wire.h"

// The backend's client: turns operations into calls of the server, and keeps the ticket of the login.
class LocalBackend final : public BackendService {
public:
    // Both are kept as references and not owned. They must outlive this object, whose destructor
    // may still write events to the server.
    LocalBackend(BackendServer& server, Wire& wire) : _server(server), _wire(wire) {}
    ~LocalBackend() override;

    // Empty before the first login and after Logout. The reference follows the member, so copy it
    // if the value must survive either of these.
    const std::string& Ticket() const { return _ticket; }

    void Login(const Credential&, bool createAccount, OnReply<LoginReply>, OnBackendError) override;
    void Register(const std::string& userName, const std::string& email, const std::string& password,
                  std::function<void()>, OnBackendError) override;
    // IsLoggedIn is false as soon as this returns, whatever the server makes of the call.
    void Logout() override;
    // Tells only whether a ticket is held here. A session that has ended at the server still
    // counts until Logout.
    bool IsLoggedIn() const override { return !_ticket.empty(); }

    void Link(const Credential&, bool force, std::function<void()>, OnBackendError) override;
    void Unlink(Credential::Route, const std::string& id, std::function<void()>, OnBackendError) override;
    void AddUserNamePassword(const std::string& userName, const std::string& password, const std::string& email,
                             std::function<void()>, OnBackendError) override;
    void SendRecoveryEmail(const std::string& email, std::function<void()>, OnBackendError) override;
    void UpdateDisplayName(const std::string& name, OnReply<std::string>, OnBackendError) override;
    void UpdateAvatarUrl(const std::string& text, std::function<void()>, OnBackendError) override;
    void SetProfileLanguage(const std::string& entityId, const std::string& language, int expectedVersion,
                            std::function<void()>, OnBackendError) override;
    void GetAccountInfo(const std::string& displayName, OnReply<AccountInfo>, OnBackendError) override;
    void GetCombinedInfo(OnReply<CombinedInfo>, OnBackendError) override;

    void GetUserData(const std::string& playerId, const std::vector<std::string>& keys, OnReply<DataMap>,
                     OnBackendError) override;
    void GetUserReadOnlyData(const std::string& playerId, const std::vector<std::string>& keys, OnReply<DataMap>,
                             OnBackendError) override;
    void UpdateUserData(const DataMap&, const std::string& permission, std::function<void()>, OnBackendError) override;

    void GetTitleData(const std::vector<std::string>& keys, OnReply<DataMap>, OnBackendError) override;
    void GetTitleNews(int count, OnReply<std::vector<NewsItem>>, OnBackendError) override;
    void GetTime(OnReply<int64_t>, OnBackendError) override;

    void GetLeaderboard(const std::string& name, int start, int count, OnReply<std::vector<LeaderboardEntry>>,
                        OnBackendError) override;
    void GetLeaderboardAroundPlayer(const std::string& name, int count, OnReply<std::vector<LeaderboardEntry>>,
                                    OnBackendError) override;

    void ExecuteFunction(const std::string& name, const std::string& arguments, const std::string& requestId,
                         OnReply<FunctionReply>, OnBackendError) override;
    // Takes one request id for the whole list, where ExecuteFunction has one for its single call,
    // and brings the replies back as one vector.
    void ExecuteTogether(const std::string& requestId, const std::vector<FunctionRequest>&, const DataMap& sections,
                         OnReply<std::vector<FunctionReply>>, OnBackendError) override;

    // Has no space and no time of its own: the empty space is stored as it is, and the 0 makes
    // KeepEvent take the server's clock.
    void WritePlayerEvent(const std::string& name, const std::string& body) override { KeepEvent({}, name, 0, body); }
    void WriteTelemetryEvent(const std::string& space, const std::string& name, int64_t time,
                             const std::string& body) override {
        // A time of 0 from the caller is replaced in the same way.
        KeepEvent(space, name, time, body);
    }

private:
    // Names no player: the batch gets the ticket that is held when it is sent, so events from
    // before a login may be stored under the account that signed in meanwhile.
    struct Event {
        std::string space, name, body;
        Ticks time;
    };

    // The common end of all calls, with or without a ticket. `carry` is called through a const
    // lambda, so it can't be a mutable one.
    template <class Reply, class Carry>
    void Send(const char* operation, OnReply<Reply> done, OnBackendError failed, Carry carry);
    // For a signed-in player: `work` runs at the server, inside the call's transaction, and makes the reply.
    template <class Reply, class Work>
    void Ask(const char* operation, OnReply<Reply> done, OnBackendError failed, Work work);
    // The same for a call without a reply.
    template <class Work>
    void Tell(const char* operation, std::function<void()> done, OnBackendError failed, Work work);

    void KeepEvent(const std::string& space, const std::string& name, Ticks time, const std::string& body);
    void SendEvents();
    // Static, so that a job on the wire needs only the server and its own copies, and not this
    // object.
    static std::optional<BackendError> StoreEvents(BackendServer&, const std::string& ticket,
                                                   const std::vector<Event>&);

    BackendServer& _server;
    Wire& _wire;
    // Written only by Login's answer and by Logout. Each job takes a copy, so a change affects
    // later calls alone.
    std::string _ticket;
    std::vector<Event> _events;  // telemetry waits for company: each write costs the disk a moment
};
