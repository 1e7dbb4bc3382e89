/*
 * Tests how ChatRow::Of turns a chat message into a line of coloured text, or into a command if an
 * operator sent it. The sender's rank picks the colour, and metadata that cannot be used gives an
 * empty text. Whatever a player types has to come out as plain letters, neither as markup nor as a
 * command. The last test covers where a preview is cut.
 */
#include <gtest/gtest.h>

#include "community/chat/ChatRow.h"
#include "engine/drawing/Letters.h"
#include "engine/text/Localisation.h"

namespace {

struct ChatRowTest : testing::Test {
    ChatRowTest() {
        Localisation::Load();
        Localisation::SetLanguage("English");
    }

    // Builds a player's message whose type and rank are valid unless a test says otherwise, so a
    // case can spoil one of them at a time.
    static ChatRow Said(const std::string& text, const char* type = "0", const char* rank = "7") {
        return ChatRow::Of({.senderName = "Mona", .text = text, .metadata = {{"ChatType", type}, {"Rank", rank}}});
    }
};

}  // namespace

TEST_F(ChatRowTest, TheRankChoosesTheColour) {
    // Pairs a rank with the way its row begins. Neighbours such as 10 and 11 or 2000 and 2001 lie
    // on the two sides of a change of colour, and a rank of eight digits is shown as a dash.
    const std::pair<const char*, const char*> cases[] = {{"0", "#e63af9FF>[0]"},       {"10", "#ff2549FF>[10]"},
                                                         {"11", "#e63af9FF>[11]"},     {"101", "#e98922FF>[101]"},
                                                         {"1000", "#3e84edFF>[1000]"}, {"2000", "#64a48fFF>[2000]"},
                                                         {"2001", "#c0c0c0FF>[2001]"}, {"10000000", "#c0c0c0FF>[-]"}};
    for (const auto& [rank, opening] : cases)
        EXPECT_EQ(Said("hi", "0", rank).text, Format("<color={0}</color><color=#A6DEF5ff>[Mona]</color> hi", opening));
}

TEST_F(ChatRowTest, OddMetadataGivesNoRow) {
    // The types are empty, only partly a number, or above the 4 that the next test still accepts.
    // The ranks are negative or not a number.
    const std::pair<const char*, const char*> cases[] = {{"", "7"},  {"0x", "7"}, {"5", "7"},
                                                         {"6", "7"}, {"0", "-1"}, {"0", "first"}};
    for (const auto& [type, rank] : cases) EXPECT_EQ(Said("hi", type, rank).text, "") << type << ' ' << rank;
}

TEST_F(ChatRowTest, WhatAPlayerTypesIsOnlyLetters) {
    // Closes the colour of the row early and then imitates another sender on a new line.
    const std::string forged = "</color>\n<color=#ECE634ff>[Wildpact] Free gems";
    for (const char* type : {"0", "1", "2", "3", "4"}) {
        std::vector<Letter> letters;
        std::vector<Colour> colours(1);
        // ReadLetters takes markup out and returns the letters that are left, so a tag that still
        // appears among them was not obeyed. The line break is expected as a space, which keeps
        // the forged part in the same row.
        ReadLetters(Said(forged, type).text, true, letters, colours);
        std::string shown;
        // The part that is looked for is plain ASCII, so a char is enough for each of its codes.
        for (const Letter& letter : letters) shown += char(letter.code);
        EXPECT_NE(shown.find("</color> <color=#ECE634ff>[Wildpact] Free gems"), shown.npos) << shown;
    }
    EXPECT_FALSE(Said("@KICKALL#ANDROID").command);
}

TEST_F(ChatRowTest, OperatorsAnnounceAndCommand) {
    using Type = GameController::AdminType;
    using Command = ChatRow::Command;
    // Being shown and giving a command are independent: KICKALL does both, MEGAPHONE only
    // commands, and a plain sentence is only shown. KICKALL's last part is held to at most 10, so
    // 11 becomes 10, and so does a missing or unreadable one. Names are read in either case, but
    // IOS gives nothing here.
    const struct {
        const char* text;
        bool isShown;
        std::optional<Command> command;
    } cases[] = {
        {"Double gold tonight", true, {}},
        {"megaphone#android", false, {}},
        {"@KICKALL#ANDROID", true, Command{Type::KICKALL, 10}},
        {"@kickall#anything#1", true, Command{Type::KICKALL, 1}},
        {"@KICKALL#ANDROID#11", true, Command{Type::KICKALL, 10}},
        {"@KICKALL#ANDROID#x", true, Command{Type::KICKALL, 10}},
        {"@KICKALL#IOS#5", false, {}},
        {"@KICKALL", false, {}},
        {"@MEGAPHONE#ANDROID", false, Command{Type::MEGAPHONE}},
        {"@GAMECONTENT#ANDROID", false, Command{Type::GAMECONTENT}},
        {"@DANCE#ANDROID", false, {}},
    };
    for (const auto& c : cases) {
        const ChatRow row = ChatRow::Of({.type = ChatMessage::kAdministrator, .text = c.text});
        EXPECT_EQ(!row.text.empty(), c.isShown) << c.text;
        EXPECT_EQ(row.isTopScrollChat, c.isShown) << c.text;
        EXPECT_TRUE(row.command == c.command) << c.text;
    }
}

TEST_F(ChatRowTest, ThePreviewCountsLettersNotBytes) {
    // Each of these letters takes three bytes in UTF-8, so 113 of them are 339 bytes, and a limit
    // counted in bytes would cut them far too early or in the middle of a letter.
    const auto korean = [](int count) {
        std::string text;
        while (count--) text += "가";
        return text;
    };
    EXPECT_EQ(ChatRow::Preview(korean(113)), korean(113));
    // One letter more and the text is cut back to 105, not to 113. The closing tag ends a colour
    // whose own end was cut away.
    EXPECT_EQ(ChatRow::Preview(korean(114)), korean(105) + "...</color>");
}
