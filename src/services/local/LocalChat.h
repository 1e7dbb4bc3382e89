#pragma once
#include "services/local/LocalBackend.h"

// Chat over the backend's database: what one game posts, the others find there a moment later.
class LocalChat final : public ChatService {
public:
    LocalChat(BackendServer& server, const LocalBackend& login, Wire& wire)
        : _server(server), _login(login), _wire(wire) {}

    void Initialize(const std::string&) override {}
    void SignIn(const std::string& userId, const std::string& userName, OnDone, OnFailure) override;
    void SignOut(OnDone, OnFailure) override;
    void UpdateUserName(const std::string& name, OnDone, OnFailure) override;
    void Join(const std::string& channelId, OnDone, OnFailure) override;
    void Leave(const std::string& channelId, OnDone, OnFailure) override;
    void GetMessages(const std::string& channelId, std::function<void(const std::vector<ChatMessage>&)>,
                     OnFailure) override;
    void Send(const std::string& channelId, ChatMessage::Type, const std::string& text,
              const std::map<std::string, std::string>& metadata, OnMessage, OnFailure) override;
    void SetMessageListener(OnMessage listener) override { _listener = std::move(listener); }
    void SetAppPaused(bool paused) override { _isAppPaused = paused; }

    // Looks for what others have posted.
    void Deliver(double now);

private:
    // `work` answers a status, 0 when all went well, and runs where the message arrives.
    void Call(std::function<int()> work, OnDone, OnFailure);
    int Identify(const std::string& ticket, const std::string& userId, const std::string& userName);

    BackendServer& _server;
    const LocalBackend& _login;
    Wire& _wire;
    OnMessage _listener;
    double _lastLook = 0, _quietFrom = 0;
    bool _isAppPaused = false;
    bool _hasStirred = false;  // a call went out, or a message came in

    // The service's side of the connection, which requests touch.
    std::string _userId, _userName;
    std::map<std::string, int64_t> _joined;  // channel -> the last message seen
};
