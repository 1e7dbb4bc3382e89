/*
 * Picks a chat channel by the backend title first, and by language and channel type only where the
 * title has no test channel.
 */
#include "gamedata/ChatChannels.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"
#include "services/Deployment.h"
#include "services/Services.h"

std::string GetTestChatChannel() {
    const std::string& title = Services::Get().backend->titleId;
    if (title == Deployment::kTitleQa) return Tables().constData.chatChannel_Qa;
    return title == Deployment::kTitleDev ? Tables().constData.chatChannel_Dev : std::string();
}

std::string GetChatChannel(ChatTabType tab) {
    const std::string test = GetTestChatChannel();
    // A test channel holds for each tab, None included; without one, None gets an empty string.
    if (!test.empty() || tab == ChatTabType::None) return test;
    const std::string& language =
        tab == ChatTabType::Global ? Tables().constData.chatChannel_Global : Localisation::Language();
    // A language without a row in the table ends in an empty channel too.
    const data_LanguageCodeInfo* row = data_LanguageCodeInfo::FindByName(language);
    return row ? row->GetChannelId(ZO_PlayerData::channelType) : std::string();
}
