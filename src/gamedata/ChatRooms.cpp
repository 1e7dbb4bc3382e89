/*
 * Finds the chat channel of a tab, where the channel of a test title takes the place of the lookup
 * by language.
 */
#include "gamedata/ChatRooms.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"
#include "services/Deployment.h"
#include "services/Services.h"

std::string GetChatChannel(ChatTabType tab) {
    const data_ConstData& values = Tables().constData;
    const std::string& title = Services::Get().backend->titleId;
    const std::string test = title == Deployment::kTitleQa    ? values.chatChannel_Qa
                             : title == Deployment::kTitleDev ? values.chatChannel_Dev
                                                              : std::string();
    if (!test.empty() || tab == ChatTabType::None) return test;
    // Only Global and Local come this far: the one looks up a fixed name from the tables, the
    // other the current language, both in the same rows.
    const std::string& language = tab == ChatTabType::Global ? values.chatChannel_Global : Localisation::Language();
    const data_LanguageCodeInfo* row = data_LanguageCodeInfo::FindByName(language);
    return row ? row->GetChannelId(ZO_PlayerData::channelType) : std::string();
}
