#include "services/backend/ChatRooms.h"

#include "engine/data/Json.h"

constexpr int64_t kPage = 50;
constexpr int64_t kKept = 500;
// An operator's command must not reach those who join long after it.
constexpr Ticks kCommandLife = 15 * kTicksPerMinute;

static ChatMessage ReadMessage(const Database::Rows& row) {
    ChatMessage message{.id = row.Int(0),
                        .type = ChatMessage::Type(row.Int(1)),
                        .channelId = row.Text(2),
                        .senderId = row.Text(3),
                        .senderName = row.Text(4),
                        .text = row.Text(5)};
    FromJson(row.Text(6), message.metadata);
    return message;
}

ChatMessage ChatRooms::Post(ChatMessage message) {
    _db.Run("INSERT INTO chat (channel, type, sender, name, text, metadata, time) VALUES (?, ?, ?, ?, ?, ?, ?)",
            message.channelId, int64_t(message.type), message.senderId, message.senderName, message.text,
            ToJson(message.metadata), _utc());
    message.id = _db.LastId();
    _db.Run(
        "DELETE FROM chat WHERE channel = ? AND number <= "
        "(SELECT number FROM chat WHERE channel = ? ORDER BY number DESC LIMIT 1 OFFSET ?)",
        message.channelId, message.channelId, kKept);
    return message;
}

std::vector<ChatMessage> ChatRooms::Newest(const std::string& channelId) {
    std::vector<ChatMessage> messages;
    auto rows = _db.Ask(
        "SELECT number, type, channel, sender, name, text, metadata FROM chat WHERE channel = ? "
        "AND NOT (type = ? AND text LIKE '@%' AND ABS(time - ?) > ?) ORDER BY number DESC LIMIT ?",
        channelId, int64_t(ChatMessage::kAdministrator), _utc(), kCommandLife, kPage);
    while (rows.Next()) messages.push_back(ReadMessage(rows));
    return messages;
}

std::vector<ChatMessage> ChatRooms::After(const std::string& channelId, int64_t id) {
    std::vector<ChatMessage> messages;
    auto rows = _db.Ask(
        "SELECT number, type, channel, sender, name, text, metadata FROM chat "
        "WHERE channel = ? AND number > ? ORDER BY number",
        channelId, id);
    while (rows.Next()) messages.push_back(ReadMessage(rows));
    return messages;
}

int64_t ChatRooms::LastId() {
    auto last = _db.Ask("SELECT COALESCE(MAX(number), 0) FROM chat");
    last.Next();
    return last.Int(0);
}
