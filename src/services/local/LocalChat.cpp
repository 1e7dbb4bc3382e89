#include "services/local/LocalChat.h"

// Seconds. Each look asks the database, and most of the time nobody talks.
constexpr double kLookInterval = 0.25, kQuietLookInterval = 1, kQuietAfter = 60;
constexpr double kPausedLookInterval = 30;  // nobody reads, but an operator's command must still arrive
constexpr int kRefused = 2004, kBroken = 2000;
constexpr size_t kMaxName = 100;

void LocalChat::Call(std::function<int()> work, OnDone done, OnFailure failed) {
    _hasStirred = true;
    const auto fail = [failed = std::move(failed)](int status) {
        if (failed) failed(status);
    };
    _wire.Send(
        [this, work = std::move(work), done = std::move(done), fail]() -> Wire::Answer {
            int status = kBroken;
            if (_server.Carry("Chat", [&] { status = work(); })) status = kBroken;  // not stored after all
            if (status) return [fail, status] { fail(status); };
            return [done] {
                if (done) done();
            };
        },
        [fail] { fail(kBroken); });
}

// Who writes is who has signed in to the game, under the name that the others know.
int LocalChat::Identify(const std::string& ticket, const std::string& userId, const std::string& userName) {
    const Caller player = _server.accounts.Enter(ticket);
    if (player.id != userId) return kRefused;
    const std::string name = _server.accounts.GetCombinedInfo(player).account.displayName;
    _userId = userId;
    _userName = name.empty() ? userName.substr(0, kMaxName) : name;
    return 0;
}

void LocalChat::SignIn(const std::string& userId, const std::string& userName, OnDone done, OnFailure failed) {
    Call([=, this, ticket = _login.Ticket()] { return Identify(ticket, userId, userName); }, std::move(done),
         std::move(failed));
}

void LocalChat::UpdateUserName(const std::string& name, OnDone done, OnFailure failed) {
    Call([=, this, ticket = _login.Ticket()] { return Identify(ticket, _userId, name); }, std::move(done),
         std::move(failed));
}

void LocalChat::SignOut(OnDone done, OnFailure failed) {
    Call(
        [this] {
            _userId.clear();
            _joined.clear();
            return 0;
        },
        std::move(done), std::move(failed));
}

void LocalChat::Join(const std::string& channelId, OnDone done, OnFailure failed) {
    Call(
        [this, channelId] {
            if (_userId.empty() || channelId.empty() || channelId.size() > 100) return kRefused;
            _joined[channelId] = _server.chat.LastId();
            return 0;
        },
        std::move(done), std::move(failed));
}

void LocalChat::Leave(const std::string& channelId, OnDone done, OnFailure failed) {
    Call([this, channelId] { return _joined.erase(channelId) ? 0 : kNotInChannel; }, std::move(done),
         std::move(failed));
}

void LocalChat::GetMessages(const std::string& channelId, std::function<void(const std::vector<ChatMessage>&)> done,
                            OnFailure failed) {
    auto page = std::make_shared<std::vector<ChatMessage>>();
    Call(
        [this, channelId, page] {
            if (!_joined.contains(channelId)) return kNotInChannel;
            *page = _server.chat.Newest(channelId);
            return 0;
        },
        [done = std::move(done), page] {
            if (done) done(*page);
        },
        std::move(failed));
}

void LocalChat::Send(const std::string& channelId, ChatMessage::Type type, const std::string& text,
                     const std::map<std::string, std::string>& metadata, OnMessage done, OnFailure failed) {
    auto posted = std::make_shared<ChatMessage>();
    Call(
        [=, this, ticket = _login.Ticket()] {
            if (!_joined.contains(channelId)) return kNotInChannel;
            const Caller player = _server.accounts.Enter(ticket);
            if (player.id != _userId || !player.isCurrentLogin) return kRefused;
            if (type != ChatMessage::kText || text.empty() || text.size() > ChatRooms::kMaxText ||
                ToJson(metadata).size() > ChatRooms::kMaxText)
                return kRefused;
            *posted = _server.chat.Post({.channelId = channelId,
                                         .senderId = _userId,
                                         .senderName = _userName,
                                         .text = text,
                                         .metadata = metadata});
            return 0;
        },
        [done = std::move(done), posted] {
            if (done) done(*posted);
        },
        std::move(failed));
}

void LocalChat::Deliver(double now) {
    if (std::exchange(_hasStirred, false)) _quietFrom = now + kQuietAfter;
    const double inSight = now < _quietFrom ? kLookInterval : kQuietLookInterval;
    if (!_listener || now < _lastLook + (_isAppPaused ? kPausedLookInterval : inSight)) return;
    std::vector<ChatMessage> news;
    const auto look = [&] {
        if (_joined.empty()) return;
        _server.Carry("Listen", [&] {
            for (auto& [channel, seen] : _joined)
                for (ChatMessage& message : _server.chat.After(channel, seen)) {
                    seen = message.id;
                    if (message.senderId != _userId) news.push_back(std::move(message));
                }
        });
    };
    if (!_wire.TryAlone(look)) return;
    _lastLook = now;
    _hasStirred = !news.empty();
    for (const ChatMessage& message : news) {
        const OnMessage listener = _listener;  // it may end itself at any message
        if (listener) listener(message);
    }
}
