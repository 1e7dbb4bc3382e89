#include "backend/ZO_PlayerData.h"
#include "community/chat/ChatManager.h"
#include "community/ranking/RecordWait.h"
#include "engine/drawing/Letters.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "program/monkey/Invariant.h"

namespace {

// A mail pays when it leaves the player's mailbox, so it could only pay again by coming back.
const Invariant kMailsPayOnce("each mail pays once", Invariant::Always, [] {
    static std::map<std::string, std::set<int>> seen, gone;
    const std::string& player = ZO_PlayerData::playerId;
    if (ZO_PlayerData::mailBox.lastSeq == 0) return std::string();  // not read yet
    std::set<int> present;
    for (const ZO_MailData& mail : ZO_PlayerData::mailBox.mailList) {
        if (gone[player].contains(mail.seq)) return "it is back: " + ToJson(mail);
        present.insert(mail.seq);
    }
    for (const int seq : std::exchange(seen[player], present))
        if (!present.contains(seq)) gone[player].insert(seq);
    return std::string();
});

const Invariant kRecordWaitsEnd("a wait for another player's record ends within ten seconds", Invariant::Always, [] {
    return Invariant::Unless(RecordWait::SecondsWaited() < 10, Format("{0} s", RecordWait::SecondsWaited()));
});

const Invariant kChatIsBounded("the chat has at most 60 rows, in the game's own colours", Invariant::Always, [] {
    const ChatManager* chat = World::FindComponent<ChatManager>();
    if (!chat) return std::string();
    const std::vector<ChatData>& rows = chat->chatBox->Rows();
    if (std::ssize(rows) > ChatManager::kMessageLimit) return Format("{0} rows", rows.size());
    for (const ChatData& row : rows) {
        std::vector<Letter> letters;
        std::vector<Colour> colours(1);
        ReadLetters(row.chatMessge, true, letters, colours);
        // A player's line has two tags, for rank and name; a notice has one.
        if (colours.size() - 1 > (row.chatMessge.starts_with('<') ? 2u : 1u)) return row.chatMessge;
    }
    return std::string();
});

}  // namespace
