#pragma once
#include <set>

#include "services/ChatService.h"

// What a line in the chat is. The last two are for this player only.
ENUM(ChatType, Normal, MonsterSS, WeaponSS, ChatEvent_Day, ChatEvent_Week, Coupon, Caution)

// What a typed line has turned out to be, and the text that goes on in its place.
using OnChatAnswer = std::function<void(const std::string& text, ChatType)>;

// The player's connection to the chat service. Its owner decides which channel to be in.
// Callbacks may be missing; after the client is gone, none is called.
class ChatClient {
public:
    using OnSuccess = std::function<void(bool success)>;
    using OnChannel = std::function<void(const std::string& channelId)>;  // empty when joining failed

    // Without an id or a name there is neither a sign-in nor an answer.
    void Connect(const std::string& playerId, const std::string& userName, OnSuccess callback = {});
    void Disconnect();
    void UpdateUserProfile(const std::string& name, std::function<void(const std::string& name)> callback = {});

    // Changes the channel.
    void Subscribe(const std::string& channelId, OnChannel callback = {});
    void JoinChannel(const std::string& channelId, OnChannel callback = {});
    void LeaveChannel(OnSuccess callback = {});
    bool IsInChannel(const std::string& channelId) const { return _publicChannels.contains(channelId); }

    // Answers only when there is something to tell: the newest messages, oldest first.
    void GetMessageList(const std::string& channelId, std::function<void(const std::vector<ChatMessage>&)> callback);
    // Answers the message as it was sent, or `failed`.
    void SendChatMessage(const std::string& channelId, const std::string& userName, const std::string& line,
                         ChatType type, const std::map<std::string, std::string>& metadata,
                         ChatService::OnMessage callback = {}, std::function<void()> failed = {});

private:
    template <class Handler>
    auto WhileAlive(Handler handler) {
        return [life = std::weak_ptr(_life), handler = std::move(handler)](const auto&... reply) {
            if (!life.expired()) handler(reply...);
        };
    }

    std::set<std::string> _publicChannels;
    std::shared_ptr<bool> _life = std::make_shared<bool>();
};
