/*
 * Each operation is packed with copies of its arguments and handed to the wire as a job, which
 * calls the server and returns a second function that passes the reply or the error to the
 * caller's callbacks. Operations for a signed-in player go through Ask or Tell, which add the
 * ticket, and end in Send; those that need no ticket, or give it to the server themselves, use
 * Send directly. Login's answer sets the ticket that later calls copy. Telemetry takes a side
 * path: it gathers in memory and leaves in batches, the last of them from the destructor.
 */
#include "services/local/LocalBackend.h"

constexpr double kEventInterval = 30;  // seconds
constexpr int kKeptEvents = 2000;      // some hold a whole inventory

// `carry` runs at the server: it fills the reply, or answers why not.
template <class Reply, class Carry>
void LocalBackend::Send(const char* operation, OnReply<Reply> done, OnBackendError failed, Carry carry) {
    // Holds its own copy of `failed`, since the job below needs one as well. `operation` is kept
    // as a bare pointer, so callers must pass text that outlives the call, as the string literals
    // here do.
    const auto lost = [=] {
        if (failed) failed({.path = std::string("/Client/") + operation, .message = "The service did not answer"});
    };
    _wire.Send(
        [done = std::move(done), failed, carry = std::move(carry)]() -> Wire::Answer {
            // Value-initialised, so that a reply which `carry` leaves untouched, as Register does,
            // still has a defined value.
            Reply reply{};
            // No callback is called in the job itself. The error is copied, or the reply moved,
            // into the function that is returned, and the caller's code runs only when that one
            // does.
            if (const auto error = carry(reply))
                return [failed, error = *error] {
                    if (failed) failed(error);
                };
            return [done, reply = std::move(reply)] {
                if (done) done(reply);
            };
        },
        lost);
}

template <class Reply, class Work>
void LocalBackend::Ask(const char* operation, OnReply<Reply> done, OnBackendError failed, Work work) {
    // The ticket is copied when the call is made, not when it runs: a Logout right afterwards
    // clears the member, and this call still goes out under the old one.
    Send<Reply>(operation, std::move(done), std::move(failed),
                [&server = _server, operation, work = std::move(work), ticket = _ticket](Reply& reply) {
                    // Enter turns the ticket into the caller before `work` starts, so even work
                    // that ignores the player, as in GetTime, goes through it first. If either
                    // throws, `reply` isn't assigned.
                    return server.Carry(operation, [&] { reply = work(server, server.accounts.Enter(ticket)); });
                });
}

static OnReply<bool> WithoutReply(std::function<void()> done) {
    // An empty callback has to stay empty: wrapped, it would pass Send's test for one, and calling
    // it would throw std::bad_function_call.
    if (!done) return {};
    return [done = std::move(done)](bool) { done(); };
}

template <class Work>
void LocalBackend::Tell(const char* operation, std::function<void()> done, OnBackendError failed, Work work) {
    // Ask needs a value to bring back, so a fixed true stands for completion, and WithoutReply
    // drops it again.
    Ask<bool>(operation, WithoutReply(std::move(done)), std::move(failed),
              [work = std::move(work)](BackendServer& server, const Caller& player) {
                  work(server, player);
                  return true;
              });
}

void LocalBackend::Login(const Credential& credential, bool createAccount, OnReply<LoginReply> done,
                         OnBackendError failed) {
    // Stores the ticket before calling `done`, so that calls made from there already use it. A
    // failed login doesn't come here, and leaves an earlier ticket as it was. Since this writes to
    // the object, the object must still exist when the answer runs.
    const auto keepTicket = [this, done = std::move(done)](const LoginReply& reply) {
        _ticket = reply.ticket;
        if (done) done(reply);
    };
    // Send and not Ask, because there is no ticket yet. `title` is copied now, so the job doesn't
    // read the member through `this` later.
    Send<LoginReply>("Login", keepTicket, std::move(failed),
                     [=, &server = _server, title = titleId](LoginReply& reply) {
                         return server.Carry("Login", [&] { reply = server.Login(title, credential, createAccount); });
                     });
}

void LocalBackend::Register(const std::string& userName, const std::string& email, const std::string& password,
                            std::function<void()> done, OnBackendError failed) {
    // The ticket stays as it was: whoever registers isn't signed in here until a Login has been
    // answered.
    Send<bool>("Register", WithoutReply(std::move(done)), std::move(failed),
               [=, &server = _server, title = titleId](bool&) {
                   return server.Carry("Register", [&] { server.accounts.Register(title, userName, email, password); });
               });
}

void LocalBackend::Logout() {
    // Without a ticket there is no session to end. Events kept so far then wait for the timer or
    // the destructor.
    if (_ticket.empty()) return;
    if (!_events.empty()) SendEvents();  // while they have an owner
    Tell("Logout", {}, {}, [](BackendServer& server, const Caller& player) { server.accounts.Logout(player.ticket); });
    // The jobs above have copied the ticket, so it can go without waiting for them. The player
    // counts as signed out at once, and nobody is told if the server fails to end the session.
    _ticket.clear();
}

void LocalBackend::Link(const Credential& credential, bool force, std::function<void()> done, OnBackendError failed) {
    // [=] copies what the reference parameters refer to, so the job doesn't depend on the caller's
    // own credential living on. The other operations rely on the same.
    Tell("Link", std::move(done), std::move(failed),
         [=](BackendServer& server, const Caller& player) { server.accounts.Link(player, credential, force); });
}

void LocalBackend::Unlink(Credential::Route route, const std::string& id, std::function<void()> done,
                          OnBackendError failed) {
    Tell("Unlink", std::move(done), std::move(failed),
         [=](BackendServer& server, const Caller& player) { server.accounts.Unlink(player, route, id); });
}

void LocalBackend::AddUserNamePassword(const std::string& userName, const std::string& password,
                                       const std::string& email, std::function<void()> done, OnBackendError failed) {
    Tell("AddUserNamePassword", std::move(done), std::move(failed), [=](BackendServer& server, const Caller& player) {
        server.accounts.AddUserNamePassword(player, userName, password, email);
    });
}

void LocalBackend::SendRecoveryEmail(const std::string& email, std::function<void()> done, OnBackendError failed) {
    // Whoever needs this may be unable to sign in, so the job carries the title and the address
    // instead of a ticket.
    Send<bool>("SendRecoveryEmail", WithoutReply(std::move(done)), std::move(failed),
               [=, &server = _server, title = titleId](bool&) {
                   return server.Carry("SendRecoveryEmail", [&] { server.accounts.CheckRecoveryEmail(title, email); });
               });
}

void LocalBackend::UpdateDisplayName(const std::string& name, OnReply<std::string> done, OnBackendError failed) {
    Ask<std::string>(
        "UpdateDisplayName", std::move(done), std::move(failed),
        [=](BackendServer& server, const Caller& player) { return server.accounts.SetDisplayName(player, name); });
}

void LocalBackend::UpdateAvatarUrl(const std::string& text, std::function<void()> done, OnBackendError failed) {
    Tell("UpdateAvatarUrl", std::move(done), std::move(failed),
         [=](BackendServer& server, const Caller& player) { server.accounts.SetAvatarUrl(player, text); });
}

void LocalBackend::SetProfileLanguage(const std::string& entityId, const std::string& language, int expectedVersion,
                                      std::function<void()> done, OnBackendError failed) {
    Tell("SetProfileLanguage", std::move(done), std::move(failed), [=](BackendServer& server, const Caller& player) {
        server.accounts.SetLanguage(player, entityId, language, expectedVersion);
    });
}

void LocalBackend::GetAccountInfo(const std::string& displayName, OnReply<AccountInfo> done, OnBackendError failed) {
    // The title comes from the caller whom the ticket names, not from this client's `titleId` as
    // in Login.
    Ask<AccountInfo>("GetAccountInfo", std::move(done), std::move(failed),
                     [=](BackendServer& server, const Caller& player) {
                         return server.accounts.FindByDisplayName(player.titleId, displayName);
                     });
}

void LocalBackend::GetCombinedInfo(OnReply<CombinedInfo> done, OnBackendError failed) {
    Ask<CombinedInfo>("GetCombinedInfo", std::move(done), std::move(failed),
                      [](BackendServer& server, const Caller& player) {
                          // The statistics come from the server and not from its accounts. Adding
                          // them within the same work keeps both parts in one transaction.
                          CombinedInfo info = server.accounts.GetCombinedInfo(player);
                          info.statistics = server.GetStatistics(player);
                          return info;
                      });
}

void LocalBackend::GetUserData(const std::string& playerId, const std::vector<std::string>& keys, OnReply<DataMap> done,
                               OnBackendError failed) {
    Ask<DataMap>("GetUserData", std::move(done), std::move(failed), [=](BackendServer& server, const Caller& player) {
        // Has to come before the read, so that whatever it writes is already in this reply. It
        // runs for the caller, even when `playerId` names somebody else.
        if (std::ranges::count(keys, "MailBox") > 0) server.PayEndedBoards(player);
        return server.sections.ReadFor(player, playerId, keys);
    });
}

void LocalBackend::GetUserReadOnlyData(const std::string& playerId, const std::vector<std::string>& keys,
                                       OnReply<DataMap> done, OnBackendError failed) {
    Ask<DataMap>("GetUserReadOnlyData", std::move(done), std::move(failed),
                 [=](BackendServer& server, const Caller& player) {
                     return server.sections.ReadReadOnlyFor(player, playerId, keys);
                 });
}

void LocalBackend::UpdateUserData(const DataMap& data, const std::string& permission, std::function<void()> done,
                                  OnBackendError failed) {
    Tell("UpdateUserData", std::move(done), std::move(failed), [=](BackendServer& server, const Caller& player) {
        server.sections.WriteFor(player, data, permission);
        // Not reached when WriteFor throws, so such a write doesn't keep the account alive.
        server.accounts.KeepAlive(player);
    });
}

void LocalBackend::GetTitleData(const std::vector<std::string>& keys, OnReply<DataMap> done, OnBackendError failed) {
    Ask<DataMap>("GetTitleData", std::move(done), std::move(failed),
                 [=](BackendServer& server, const Caller&) { return server.titleData.Get(keys); });
}

void LocalBackend::GetTitleNews(int count, OnReply<std::vector<NewsItem>> done, OnBackendError failed) {
    Ask<std::vector<NewsItem>>(
        "GetTitleNews", std::move(done), std::move(failed),
        [=](BackendServer& server, const Caller& player) { return server.GetNews(player, count); });
}

void LocalBackend::GetTime(OnReply<int64_t> done, OnBackendError failed) {
    Ask<int64_t>("GetTime", std::move(done), std::move(failed),
                 [](BackendServer& server, const Caller&) { return server.settings.utc(); });
}

void LocalBackend::GetLeaderboard(const std::string& name, int start, int count,
                                  OnReply<std::vector<LeaderboardEntry>> done, OnBackendError failed) {
    Ask<std::vector<LeaderboardEntry>>(
        "GetLeaderboard", std::move(done), std::move(failed),
        [=](BackendServer& server, const Caller& player) { return server.GetLeaderboard(player, name, start, count); });
}

void LocalBackend::GetLeaderboardAroundPlayer(const std::string& name, int count,
                                              OnReply<std::vector<LeaderboardEntry>> done, OnBackendError failed) {
    Ask<std::vector<LeaderboardEntry>>(
        "GetLeaderboardAroundPlayer", std::move(done), std::move(failed),
        [=](BackendServer& server, const Caller& player) { return server.GetLeaderboardAround(player, name, count); });
}

void LocalBackend::ExecuteFunction(const std::string& name, const std::string& arguments, const std::string& requestId,
                                   OnReply<FunctionReply> done, OnBackendError failed) {
    // The server takes the bare ticket here and answers with the error itself, so this goes around
    // Ask, with its Enter and Carry.
    Send<FunctionReply>("ExecuteFunction", std::move(done), std::move(failed),
                        [=, &server = _server, ticket = _ticket](FunctionReply& reply) {
                            return server.Execute(ticket, name, arguments, requestId, reply);
                        });
}

void LocalBackend::ExecuteTogether(const std::string& requestId, const std::vector<FunctionRequest>& requests,
                                   const DataMap& sections, OnReply<std::vector<FunctionReply>> done,
                                   OnBackendError failed) {
    // Shares its name with the single call: when the service doesn't answer, the error has the
    // path /Client/ExecuteFunction for both.
    Send<std::vector<FunctionReply>>("ExecuteFunction", std::move(done), std::move(failed),
                                     [=, &server = _server, ticket = _ticket](std::vector<FunctionReply>& replies) {
                                         return server.ExecuteTogether(ticket, requestId, requests, sections, replies);
                                     });
}

void LocalBackend::KeepEvent(const std::string& space, const std::string& name, Ticks time, const std::string& body) {
    // Tested before the event is added, so only the first of a batch starts the timer. With events
    // at 0, 10 and 29 seconds, one write at 30 takes all three, and an event at 31 starts a batch
    // that is due at 61.
    if (_events.empty()) _wire.After(kEventInterval, [this] { SendEvents(); });
    // A time of 0 is replaced by the present one here and not when the batch leaves, which may be
    // half a minute later.
    _events.push_back({space, name, body, time ? time : _server.settings.utc()});
}

// Nobody waits for the outcome, and a failure costs only what was counted.
std::optional<BackendError> LocalBackend::StoreEvents(BackendServer& server, const std::string& ticket,
                                                      const std::vector<Event>& events) {
    // The account is looked up while storing. An empty ticket, or one whose session is gone, gives
    // account 0 instead of losing the event.
    return server.Carry("WriteEvents", [&] {
        for (const Event& event : events)
            server.db.Run(
                "INSERT INTO event (account, space, name, time, body) "
                "SELECT COALESCE((SELECT account FROM session WHERE ticket = ?), 0), ?, ?, ?, ?",
                ticket, event.space, event.name, event.time, event.body);
        // The limit holds for the whole table, not for each player. If the highest number is 5000,
        // those up to 3000 go and 3001 to 5000 stay. In an empty table MAX is NULL, the comparison
        // is never true, and nothing is deleted.
        server.db.Run("DELETE FROM event WHERE number <= (SELECT MAX(number) FROM event) - ?", int64_t(kKeptEvents));
    });
}

void LocalBackend::SendEvents() {
    // std::exchange leaves an empty batch behind, so that the next event starts a timer again. A
    // batch that fails isn't put back. After Logout has sent one early, its timer still comes and
    // may find nothing, in which case only the old rows are trimmed.
    Send<bool>("WriteEvents", {}, {},
               [&server = _server, ticket = _ticket, events = std::exchange(_events, {})](bool&) {
                   return StoreEvents(server, ticket, events);
               });
}

LocalBackend::~LocalBackend() {
    // Calls the server directly: a job on the wire might run only after this object, or the
    // server, is gone.
    if (!_events.empty()) StoreEvents(_server, _ticket, _events);
}
