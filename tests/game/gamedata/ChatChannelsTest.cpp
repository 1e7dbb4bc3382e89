
/*
 * Checks which chat room a tab leads to, given the title, the chosen server channel and the game
 * language. Tables with two languages and local services are set up first, then each row changes
 * the title and channel before asking. All of these are shared state, so the end of the test puts
 * them back.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "gamedata/ChatChannels.h"
#include "records/tables/GameData.h"
#include "services/Deployment.h"
#include "services/local/LocalServices.h"
#include "tests/TemporaryFolder.h"

TEST(ChatChannels, FollowLanguageAndServerChannelButNotOnTestTitles) {
    const TemporaryFolder folder;
    Platform platform;
    ASSERT_TRUE(Localisation::Load());
    ASSERT_TRUE(Localisation::SetLanguage("Korean"));
    Services::Set(OpenLocalServices({.serviceFolder = folder.path,
                                     .deviceFolder = folder.path,
                                     .titleDataFolder = folder.path,
                                     .population = false}));
    data_GameData data;
    data.languageCodeInfoList = {{.name = "English", .chatChannel_01 = "en1", .chatChannel_02 = "en2"},
                                 {.name = "Korean", .chatChannel_01 = "ko1", .chatChannel_02 = "ko2"}};
    data.constData.chatChannel_Global = "English";
    data.constData.chatChannel_Qa = "qa";
    UseTables(data);

    using enum ChatTabType;
    // On the live title Local takes the row of the current language and Global the row named by
    // chatChannel_Global, and None as channel means the first room. On the QA title the tab and
    // channel make no difference.
    const struct {
        const char* title;
        ChannelType channel;
        ChatTabType tab;
        const char* room;
    } cases[] = {
        {Deployment::kTitleLive, ChannelType::None, Local, "ko1"},
        {Deployment::kTitleLive, ChannelType::Channel02, Local, "ko2"},
        {Deployment::kTitleLive, ChannelType::Channel02, Global, "en2"},
        {Deployment::kTitleLive, ChannelType::Channel01, None, ""},
        {Deployment::kTitleQa, ChannelType::Channel02, Local, "qa"},
        {Deployment::kTitleQa, ChannelType::Channel02, None, "qa"},
    };
    for (const auto& c : cases) {
        Services::Get().backend->titleId = c.title;
        ZO_PlayerData::channelType = c.channel;
        EXPECT_EQ(GetChatChannel(c.tab), c.room) << c.title << int(c.tab);
    }

    ZO_PlayerData::channelType = ChannelType::None;
    UseTables({});
    Services::Set(nullptr);
    Localisation::SetLanguage("English");
}
