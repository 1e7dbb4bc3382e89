#pragma once
#include "engine/data/Record.h"
#include "records/Calendar.h"

struct ChatMessage {
    enum Type { kText, kAdministrator };
    int64_t id = 0;  // rises with time
    Type type = kText;
    std::string channelId;
    std::string senderId, senderName;
    std::string text;
    std::map<std::string, std::string> metadata;
    Ticks age = 0;  // since it was said
};

// Public chat channels, found by their id. Answers arrive while Services::Deliver runs, exactly one a call;
// a failure carries a status code.
class ChatService {
public:
    static constexpr int kNotInChannel = 2005;

    using OnDone = std::function<void()>;
    using OnFailure = std::function<void(int status)>;
    using OnMessage = std::function<void(const ChatMessage&)>;

    virtual ~ChatService() = default;

    virtual void Initialize(const std::string& applicationId) = 0;
    virtual void SignIn(const std::string& userId, const std::string& userName, OnDone, OnFailure) = 0;
    virtual void SignOut(OnDone, OnFailure) = 0;
    virtual void UpdateUserName(const std::string& name, OnDone, OnFailure) = 0;

    virtual void Join(const std::string& channelId, OnDone, OnFailure) = 0;
    virtual void Leave(const std::string& channelId, OnDone, OnFailure) = 0;

    // The newest page of a channel's messages, newest first.
    virtual void GetMessages(const std::string& channelId, std::function<void(const std::vector<ChatMessage>&)>,
                             OnFailure) = 0;
    // Answers the message as the service stored it. The sender is the signed-in user; players send only text.
    virtual void Send(const std::string& channelId, ChatMessage::Type, const std::string& text,
                      const std::map<std::string, std::string>& metadata, OnMessage, OnFailure) = 0;

    // Called with every message that others post in a joined channel; an empty listener ends it.
    virtual void SetMessageListener(OnMessage) = 0;
    // While the app is out of sight, messages come seldom; on its return, what is outstanding comes at once.
    virtual void SetAppPaused(bool paused) = 0;
};
