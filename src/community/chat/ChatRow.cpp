/*
 * Turns a message of the service into a coloured row, an operator's command, both or neither.
 * ChatRow::Of parts administrators from players first, then players' messages by the chat type in
 * their metadata. What players typed goes through AsLetters before the tags are put round it,
 * while an administrator's text keeps its own tags. An empty ChatRow is the answer to whatever is
 * malformed, unknown or over.
 */
#include "community/chat/ChatRow.h"

#include <charconv>

#include "community/chat/ChatManager.h"
#include "engine/text/Localisation.h"
#include "engine/text/Utf8.h"
#include "records/ZO_Constants.h"

namespace {

// Texts pass over a carriage return, so a "<" with one behind it is a letter and begins no tag.
constexpr char kTagBreaker = '\r';

// Control characters become spaces, a typed carriage return among them, so the only ones left are
// those added here behind each "<". The cast matters: where char is signed, the bytes of a
// multi-byte letter are negative and would pass for control characters.
std::string AsLetters(std::string_view typed) {
    std::string letters;
    for (const char c : typed) {
        letters += uint8_t(c) < ' ' ? ' ' : c;
        if (c == '<') letters += kTagBreaker;
    }
    return letters;
}

// The whole text must be the number: "12a", an empty text and a number too large for an int all
// give nothing.
std::optional<int> ReadWholeNumber(std::string_view text) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// A missing entry and an unreadable one both give -1, which SpokenRow refuses as a rank.
int MetaNumber(const ChatMessage& message, ChatManager::MetaData what) {
    const auto found = message.metadata.find(ChatManager::KeyOf(what));
    return found == message.metadata.end() ? -1 : ReadWholeNumber(found->second).value_or(-1);
}

// The limits are tested upwards, so each needs only its upper end: 250 fails the test for 100 and
// stops at 300. The bracket opened here is closed by SpokenRow.
const char* GetRankColor(int rank) {
    if (rank >= 1 && rank <= 10) return "<color=#ff2549FF>[";
    if (rank <= 100) return "<color=#e63af9FF>[";
    if (rank <= 300) return "<color=#e98922FF>[";
    if (rank <= 1000) return "<color=#3e84edFF>[";
    if (rank <= 2000) return "<color=#64a48fFF>[";
    return "<color=#c0c0c0FF>[";
}

ChatRow SpokenRow(const ChatMessage& message) {
    const int rank = MetaNumber(message, ChatManager::MetaData::Rank);
    if (rank < 0) return {};
    const std::string place =
        rank >= ZO_Constants::LEADERBOARD_DEFAULT_RANK ? "-" : Localisation::Translate("Common/str_RankPosition", rank);
    return {GetRankColor(rank) + place + "]</color><color=#A6DEF5ff>[" + AsLetters(message.senderName) + "]</color> " +
            AsLetters(message.text)};
}

std::string InNoticeColour(const std::string& text) { return "<color=#ECE634ff>" + text + "</color> "; }

ChatRow AnnouncementRow(const std::string& text) {
    return {Localisation::Translate("Notice/str_NoticeAdminChat") + " " + InNoticeColour(text), true};
}

// A command whose "@" was forgotten is not for the players' eyes.
bool CheckAdminMsg(const std::string& capitals) {
    const auto has = [&](const char* word) { return capitals.find(word) != std::string::npos; };
    return has("@") || !(has("KICKALL") || has("GAMECONTENT") || has("MEGAPHONE"));
}

// Who joins during the countdown leaves with the others, and who starts again after it stays.
ChatRow AdminKickAll(const std::vector<std::string>& fields, Ticks age) {
    constexpr int kLongest = 10;
    // No third field means the longest countdown; an unreadable one becomes 0, which the next line
    // turns into the longest as well.
    int minutes = fields.size() > 2 ? ReadWholeNumber(fields[2]).value_or(0) : kLongest;
    if (minutes < 1 || minutes > kLongest) minutes = kLongest;
    // Only whole minutes that have passed count: of 5 minutes, a message two and a half minutes
    // old leaves 3. A negative age takes nothing off, so it can't lengthen the countdown.
    minutes -= std::max(0, int(age / kTicksPerMinute));
    if (minutes < 1) return {};
    ChatRow row = AnnouncementRow(Localisation::Translate("Notice/str_AdminKICKALL", minutes));
    row.command = {GameController::AdminType::KICKALL, minutes};
    return row;
}

// An announcement, or @COMMAND#PLATFORM#ARGUMENT.
ChatRow AdminRow(const std::string& text, Ticks age) {
    // Commands are recognised in capitals however they were typed; an announcement is shown from
    // the untouched text.
    std::string capitals = text;
    for (char& c : capitals) c = char(std::toupper(uint8_t(c)));
    if (!CheckAdminMsg(capitals)) return {};
    if (text.find('@') == std::string::npos) return AnnouncementRow(text);

    std::vector<std::string> fields(1);
    // An "@" was found, so the text isn't empty and substr(1) is valid. "@KICKALL#ANDROID#5" gives
    // the fields KICKALL, ANDROID and 5.
    for (const char c : capitals.substr(1))
        if (c == '#')
            fields.emplace_back();
        else
            fields.back() += c;
    if (fields.size() < 2 || (fields[1] != "ANDROID" && fields[1] != "ANYTHING")) return {};
    if (fields[0] == "KICKALL") return AdminKickAll(fields, age);
    if (fields[0] == "MEGAPHONE") return {.command = ChatRow::Command{GameController::AdminType::MEGAPHONE}};
    if (fields[0] == "GAMECONTENT") return {.command = ChatRow::Command{GameController::AdminType::GAMECONTENT}};
    return {};
}

}  // namespace

ChatRow ChatRow::Of(const ChatMessage& message) {
    if (message.type == ChatMessage::kAdministrator) return AdminRow(message.text, message.age);
    switch (ChatType(MetaNumber(message, ChatManager::MetaData::ChatType))) {
        case ChatType::Normal: return SpokenRow(message);
        case ChatType::MonsterSS:
        // Notice leaves the ticker's flag unset, so its text is taken into a new row that has it.
        case ChatType::WeaponSS: return {Notice(AsLetters(message.text)).text, true};
        case ChatType::ChatEvent_Day:
        case ChatType::ChatEvent_Week: return Notice(AsLetters(message.text));
        default: return {};
    }
}

ChatRow ChatRow::Notice(const std::string& text) {
    return {Localisation::Translate("Notice/str_NoticeChat") + InNoticeColour(text)};
}

std::string ChatRow::Preview(const std::string& text) {
    // A notice ends in "</color> ", nine letters. The shortest row that is cut has 114, and
    // keeping 105 takes off just those nine, so no cut leaves half of that closing tag behind.
    constexpr int kLongest = 113, kKept = 105;  // letters, those of the tags included
    int letters = 0;
    size_t keptBytes = 0;
    for (size_t at = 0; at < text.size(); ++at) {
        const bool beginsLetter = BeginsLetter(text[at]) && text[at] != kTagBreaker;
        // The place is noted when the 106th letter begins, so 105 whole letters are kept and none
        // is split between its bytes.
        if (beginsLetter && letters++ == kKept) keptBytes = at;
    }
    return letters > kLongest ? text.substr(0, keptBytes) + "...</color>" : text;
}
