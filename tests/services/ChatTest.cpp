/*
 * Lets several devices chat over one service and checks who hears, sends and finds what. A talker
 * signs in, sets its listener and joins a channel before it speaks; lines from others reach it as
 * its device's time passes. One test moves the clock by hand, to let messages grow old.
 */
#include "ServiceFixture.h"

class Chat : public ServiceTest {
protected:
    // Enter gives the listener a pointer to this talker, so the object must not be moved or copied
    // elsewhere afterwards.
    struct Talker {
        Device device;
        std::vector<std::string> heard;

        // The listener is set before joining, so that no line said right after the join is missed.
        void Enter(const std::string& channel) {
            device.Tell([&](auto done, auto) { device.services->chat->SignIn(device.playerId, "Nameless", done, {}); });
            device.services->chat->SetMessageListener(
                [this](const ChatMessage& message) { heard.push_back(message.senderName + ": " + message.text); });
            EXPECT_TRUE(device.Tell([&](auto done, auto) { device.services->chat->Join(channel, done, {}); }).reply);
        }
        Outcome<ChatMessage> Say(const std::string& channel, const std::string& text,
                                 ChatMessage::Type type = ChatMessage::kText) {
            return device.Ask<ChatMessage>([&](auto done, auto failed) {
                device.services->chat->Send(channel, type, text, {{"ChatType", "0"}}, done,
                                            [failed](int status) { failed({.code = status}); });
            });
        }
        std::vector<ChatMessage> History(const std::string& channel) {
            // Failures end up as an empty list here, so a test that needs messages has to check
            // the size first.
            const auto page = device.Ask<std::vector<ChatMessage>>(
                [&](auto done, auto) { device.services->chat->GetMessages(channel, done, {}); });
            return page.reply.value_or(std::vector<ChatMessage>());
        }
    };
};

TEST_F(Chat, TwoGamesOnOneServiceTalk) {
    Talker one{NewDevice("a")}, two{NewDevice("b")};
    one.device.Play("1");
    two.device.Play("2");
    // A name set on the account wins over the one given at sign-in: Ada is heard, although Enter
    // signs in as Nameless. The second player has set none and stays Nameless.
    one.device.Ask<std::string>(
        [&](auto done, auto failed) { one.device.services->backend->UpdateDisplayName("Ada", done, failed); });
    one.Enter("chat_en_02");
    two.Enter("chat_en_02");

    const auto sent = one.Say("chat_en_02", "hello");
    ASSERT_TRUE(sent.reply);
    EXPECT_EQ(sent->metadata.at("ChatType"), "0");
    one.device.Pass(1);
    two.device.Pass(1);
    EXPECT_EQ(two.heard, std::vector<std::string>{"Ada: hello"});
    EXPECT_TRUE(one.heard.empty());  // who has sent a line has its answer

    ASSERT_EQ(two.Say("chat_en_02", "hi")->senderName, "Nameless");
    ASSERT_EQ(one.History("chat_en_02").size(), 2u);
    // The newest line comes first.
    EXPECT_EQ(one.History("chat_en_02")[0].text, "hi");

    EXPECT_EQ(two.Say("chat_ko_02", "not there").Code(), ChatService::kNotInChannel);
    // Being in the channel isn't enough for this type: a player who sends as administrator is
    // refused.
    EXPECT_EQ(two.Say("chat_en_02", "@KICKALL#ANDROID", ChatMessage::kAdministrator).Code(), 2004);
}

TEST_F(Chat, NobodySpeaksAsSomebodyElse) {
    Talker one{NewDevice("a")}, two{NewDevice("b")};
    one.device.Play("1");
    two.device.Play("2");
    const auto outcome = two.device.Tell([&](auto done, auto failed) {
        // The login is the second player's, but the id given is the first one's.
        two.device.services->chat->SignIn(one.device.playerId, "Ada", done,
                                          [failed](int status) { failed({.code = status}); });
    });
    EXPECT_TRUE(outcome.error);
}

TEST_F(Chat, ALoginThatHasEndedSpeaksNoMore) {
    const std::pair<std::string, std::function<void(const Device&)>> ends[] = {
        {"replaced", [&](const Device&) { NewDevice("other").Play("replaced"); }},
        {"kicked", [&](const Device& device) { OpenServer().accounts.Kick(device.playerId); }},
        {"banned", [&](const Device& device) { OpenServer().accounts.Ban(device.playerId, true); }},
    };
    for (const auto& [who, end] : ends) {
        Talker one{NewDevice(who)};
        one.device.Play(who);
        one.Enter("chat_en_02");
        // This shows that sending worked until then, so the refusal below comes from the end of
        // the login.
        EXPECT_TRUE(one.Say("chat_en_02", "before").reply) << who;
        end(one.device);
        EXPECT_FALSE(one.Say("chat_en_02", "after").reply) << who;
    }
}

TEST_F(Chat, AnOperatorsCommandIsForgottenSoon) {
    Talker one{NewDevice("a")};
    one.device.Play("1");
    one.Enter("chat_en_02");
    BackendServer office = OpenServer();
    ASSERT_FALSE(office.Carry("Post", [&] {
        for (const char* text : {"@KICKALL#ANDROID#5", "Welcome!"})
            office.chat.Post({.type = ChatMessage::kAdministrator, .channelId = "chat_en_02", .text = text});
    }));
    one.device.Pass(1);
    EXPECT_EQ(one.heard.size(), 2u);
    now += kTicksPerHour;
    // Both lines were heard when new, but an hour later the history has only one of them left, as
    // the command has been dropped.
    EXPECT_EQ(one.History("chat_en_02").size(), 1u);

    // A laptop that has slept since hears what was said meanwhile.
    now -= kTicksPerHour;
    // The clock is back at the earlier hour, so both lines are an hour old when the device next
    // asks. It then hears three lines in all, not four: the greeting arrives and the old command
    // doesn't.
    ASSERT_FALSE(office.Carry("Post", [&] {
        for (const char* text : {"@KICKALL#ANDROID#5", "Back again!"})
            office.chat.Post({.type = ChatMessage::kAdministrator, .channelId = "chat_en_02", .text = text});
    }));
    now += kTicksPerHour;
    one.device.Pass(1);
    ASSERT_EQ(one.heard.size(), 3u);
    EXPECT_NE(one.heard.back().find("Back again!"), std::string::npos);
}
