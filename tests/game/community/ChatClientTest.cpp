/*
 * Tests a ChatClient against the services and the network that PlayerTest provides. Answers come
 * later, so the helpers send a request and let a second pass before a result is read. The sign-in
 * has to come before the client connects, because the player's id is passed on from ZO_PlayerData.
 */
#include "community/chat/ChatClient.h"
#include "tests/game/backend/PlayerFixture.h"

class ChatClientTest : public PlayerTest {
protected:
    ChatClientTest() {
        Start();
        SignIn();
        client.emplace();
        EXPECT_TRUE(Await([&](auto done) { client->Connect(ZO_PlayerData::playerId, "Mona", done); }));
    }

    // The channel that the client tells, or "nowhere".
    std::string Enter(const std::string& channel) {
        // This text stays if no answer comes, so silence can be told from a refusal, which arrives
        // as an empty id.
        std::string entered = "nobody was answered";
        client->Subscribe(channel, [&](const std::string& id) { entered = id.empty() ? "nowhere" : id; });
        Pass(1);
        return entered;
    }
    void Say(const std::string& channel, const std::string& line, ChatType type = ChatType::Normal) {
        // said gathers only what the client reports as sent, in the form in which it went out.
        client->SendChatMessage(channel, "Mona", line, type, {{"ChatType", "0"}},
                                [&](const ChatMessage& sent) { said.push_back(sent.text); });
        Pass(1);
    }

    // Optional so that it can be made after the sign-in and ended in the middle of a test.
    std::optional<ChatClient> client;
    std::vector<std::string> said;
};

TEST_F(ChatClientTest, NobodyHasToWaitForTheHistory) {
    Enter("forest");
    Say("forest", "hello");
    // The callback is empty, and calling an empty std::function throws, so the client has to check
    // it when the answer arrives.
    client->GetMessageList("forest", {});
    EXPECT_NO_THROW(Pass(1));
}

TEST_F(ChatClientTest, IsInOneChannelAtATime) {
    EXPECT_EQ(Enter("forest"), "forest");
    // Entering the channel one is already in still has to be answered with its id.
    EXPECT_EQ(Enter("forest"), "forest");
    EXPECT_EQ(Enter("harbour"), "harbour");
    EXPECT_FALSE(client->IsInChannel("forest"));

    // The service has forgotten it, as after a break; the way to another channel stays open.
    Services::Get().chat->Leave("harbour", {}, {});
    EXPECT_EQ(Enter("forest"), "forest");
    EXPECT_FALSE(client->IsInChannel("harbour"));

    Network().reachable = false;
    // A failed change must not cost the player the channel he is in.
    EXPECT_EQ(Enter("harbour"), "nowhere");
    EXPECT_TRUE(client->IsInChannel("forest"));
}

TEST_F(ChatClientTest, SendsLinesAndTellsThemOldestFirst) {
    Enter("forest");
    Say("forest", "hello");
    Say("forest", " found a Sun Hawk!", ChatType::MonsterSS);
    Say("forest", "only for me", ChatType::Caution);
    Say("harbour", "not there");
    // The find gets the sender's name in front. The caution is not sent to others, and the line to
    // the harbour is dropped because the client is in the forest.
    const std::vector<std::string> sent = {"hello", "Mona found a Sun Hawk!"};
    EXPECT_EQ(said, sent);

    std::vector<std::string> history;
    client->GetMessageList("forest", [&](const std::vector<ChatMessage>& messages) {
        for (const ChatMessage& message : messages) history.push_back(message.text);
    });
    Pass(1);
    EXPECT_EQ(history, sent);
}

TEST_F(ChatClientTest, MayGoWhileAnAnswerIsOnItsWay) {
    client->Subscribe("forest", [](const std::string&) { FAIL() << "told after its end"; });
    // The client ends before time passes, so the answer comes when nobody is left to hear it.
    client.reset();
    Pass(1);
}
