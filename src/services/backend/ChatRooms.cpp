/*
 * Keeps the messages of all channels in one table and reads them back by number. Numbers run
 * across channels, so gaps within a channel are normal; a reader goes on by giving After the last
 * number he knows. Post opens no transaction of its own: its insertion and its trimming are one
 * step only inside the caller's.
 */
#include "services/backend/ChatRooms.h"

#include "engine/data/Json.h"

constexpr int64_t kPage = 50;
// Counted for each channel, not for the whole table.
constexpr int64_t kKept = 500;
// An operator's command must not reach those who join long after it, or whose laptop wakes up then.
constexpr Ticks kCommandLife = 15 * kTicksPerMinute;

// Relies on the column order of both SELECTs below; the time in column 7 is left to ReadMessages.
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

// Old commands are dropped after the query's LIMIT, so a page may hold fewer than 50 messages. The
// age can be negative when clocks differ, hence the absolute value.
static std::vector<ChatMessage> ReadMessages(Database::Rows rows, Ticks now) {
    std::vector<ChatMessage> messages;
    while (rows.Next()) {
        ChatMessage message = ReadMessage(rows);
        message.age = now - rows.Int(7);
        const bool isCommand = message.type == ChatMessage::kAdministrator && message.text.starts_with('@');
        if (!isCommand || std::abs(message.age) <= kCommandLife) messages.push_back(std::move(message));
    }
    return messages;
}

// The DELETE looks up the 501st newest message of the channel and removes it and all before it.
// With 500 or fewer the lookup gives NULL, and nothing is deleted.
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
    return ReadMessages(_db.Ask("SELECT number, type, channel, sender, name, text, metadata, time FROM chat "
                                "WHERE channel = ? ORDER BY number DESC LIMIT ?",
                                channelId, kPage),
                        _utc());
}

// Needs no LIMIT, as Post keeps at most 500 in a channel.
std::vector<ChatMessage> ChatRooms::After(const std::string& channelId, int64_t id) {
    return ReadMessages(_db.Ask("SELECT number, type, channel, sender, name, text, metadata, time FROM chat "
                                "WHERE channel = ? AND number > ? ORDER BY number",
                                channelId, id),
                        _utc());
}

// The highest number in any channel, or 0 while the table is empty.
int64_t ChatRooms::LastId() {
    auto last = _db.Ask("SELECT COALESCE(MAX(number), 0) FROM chat");
    last.Next();
    return last.Int(0);
}
