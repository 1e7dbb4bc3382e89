/*
 * Wraps the chat service for one player: signing in, changing the channel, reading back and
 * sending lines. Answers come through handlers wrapped in WhileAlive, which drops them once the
 * client is destroyed; only the way out does without it. The set of joined channels follows the
 * service's answers, except in Disconnect, which clears it at once. Sending depends on that set,
 * so a channel must be joined before a line can go out.
 */
#include "community/chat/ChatClient.h"

#include "services/Deployment.h"
#include "services/Services.h"

static ChatService& Chat() { return *Services::Get().chat; }

void ChatClient::Connect(const std::string& playerId, const std::string& userName, OnSuccess callback) {
    // Comes before the check, so the service is initialised even where no sign-in follows.
    Chat().Initialize(Deployment::kChatApplicationId);
    if (playerId.empty() || userName.empty()) return;
    const auto answer = [callback = std::move(callback)](bool success) {
        if (callback) callback(success);
    };
    Chat().SignIn(playerId, userName, WhileAlive([=] { answer(true); }), WhileAlive([=](int) { answer(false); }));
}

// Its owner may drop the client at once, so the way out doesn't need it.
void ChatClient::Disconnect() {
    const auto signOut = [] { Chat().SignOut({}, {}); };
    if (_publicChannels.empty()) return signOut();
    // The sign-out waits for the answer to the leave and follows a failure as well, so a refused
    // leave can't keep the player signed in.
    Chat().Leave(*_publicChannels.begin(), signOut, [=](int) { signOut(); });
    _publicChannels.clear();
}

void ChatClient::UpdateUserProfile(const std::string& name, std::function<void(const std::string&)> callback) {
    // Hands back the name that was asked for, as the service's answer brings none. A refusal stays
    // without an answer.
    const auto updated = [=] {
        if (callback) callback(name);
    };
    Chat().UpdateUserName(name, WhileAlive(updated), {});
}

void ChatClient::Subscribe(const std::string& channelId, OnChannel callback) {
    if (channelId.empty()) return;
    // The result of the leave is ignored: a channel that can't be left doesn't bar the way into
    // the new one.
    LeaveChannel([=, this](bool) { JoinChannel(channelId, callback); });
}

// Also a channel that it seems to be in: the service may have let the player go, and the answer been lost.
void ChatClient::JoinChannel(const std::string& channelId, OnChannel callback) {
    const auto joined = [=, this] {
        _publicChannels.insert(channelId);
        if (callback) callback(channelId);
    };
    const auto failed = [=](int) {
        if (callback) callback({});
    };
    Chat().Join(channelId, WhileAlive(joined), WhileAlive(failed));
}

void ChatClient::LeaveChannel(OnSuccess callback) {
    const auto answer = [callback = std::move(callback)](bool success) {
        if (callback) callback(success);
    };
    if (_publicChannels.empty()) return answer(true);
    const std::string channelId = *_publicChannels.begin();
    const auto left = [=, this] {
        _publicChannels.erase(channelId);
        answer(true);
    };
    const auto failed = [=](int status) {
        // The service knows of no such membership: one less to leave.
        if (status == ChatService::kNotInChannel) return left();
        answer(false);
    };
    Chat().Leave(channelId, WhileAlive(left), WhileAlive(failed));
}

void ChatClient::GetMessageList(const std::string& channelId,
                                std::function<void(const std::vector<ChatMessage>&)> callback) {
    const auto read = [callback = std::move(callback)](std::vector<ChatMessage> messages) {
        // Turned round so that a reader can append the messages one by one and end with the
        // newest.
        std::ranges::reverse(messages);
        if (callback && !messages.empty()) callback(messages);
    };
    Chat().GetMessages(channelId, WhileAlive(read), {});
}

void ChatClient::SendChatMessage(const std::string& channelId, const std::string& userName, const std::string& line,
                                 ChatType type, const std::map<std::string, std::string>& metadata,
                                 ChatService::OnMessage callback, std::function<void()> failed) {
    // The kinds from Coupon on stay on this device. A line that is dropped here, or below for
    // being empty, calls neither `callback` nor `failed`.
    if (!IsInChannel(channelId) || type >= ChatType::Coupon) return;
    // News of a player begin with the name.
    const std::string text = type == ChatType::Normal ? line : userName + line;
    if (text.empty()) return;
    const auto sent = [callback = std::move(callback)](const ChatMessage& message) {
        if (callback) callback(message);
    };
    const auto refused = [failed = std::move(failed)](int) {
        if (failed) failed();
    };
    Chat().Send(channelId, ChatMessage::kText, text, metadata, WhileAlive(sent), WhileAlive(refused));
}
