#pragma once
#include "records/Calendar.h"
#include "services/ChatService.h"
#include "services/backend/Database.h"

// The stored messages of all channels.
class ChatRooms {
public:
    static constexpr size_t kMaxText = 500;

    ChatRooms(Database& db, const std::function<Ticks()>& utc) : _db(db), _utc(utc) {}

    ChatMessage Post(ChatMessage);
    std::vector<ChatMessage> Newest(const std::string& channelId);             // a page, newest first
    std::vector<ChatMessage> After(const std::string& channelId, int64_t id);  // oldest first
    int64_t LastId();

private:
    Database& _db;
    const std::function<Ticks()>& _utc;
};
