#include "backend/AuthController.h"
#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/Preferences.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "records/GlobalStrings.h"
#include "services/Services.h"

int ZO_PlayerData::GetStatistics(const std::string& name) {
    const auto found = userStatistics.find(name);
    return found == userStatistics.end() ? 0 : found->second;
}

void ZO_PlayerData::ResetStatistics(const std::string& name) {
    if (const auto found = userStatistics.find(name); found != userStatistics.end()) found->second = 0;
}

void ZO_PlayerData::UpdatePvpPoint(int value, std::function<void()> callback) {
    UpdateUserStatistics(false, GlobalStrings::KEY_STATISTICS_PVP, value, std::move(callback));
}

void ZO_PlayerData::UpdateWorldBossRecord(int value, const std::string& name, std::function<void()> callback) {
    UpdateUserStatistics(false, name, value, std::move(callback));
}

// The score counts at once: it reaches the service whatever happens.
void ZO_PlayerData::UpdateUserStatistics(bool add, const std::string& name, int value, std::function<void()> callback) {
    const int before = GetStatistics(name), rise = std::max(0, add ? before + value : value) - before;
    userStatistics[name] += rise;
    const auto tell = [waiting = std::make_shared<std::function<void()>>(std::move(callback))] {
        if (const auto call = std::exchange(*waiting, {})) call();
    };
    ZO_CloudScript::UpdateUserStatistics(name, value, [=](CallEnd end) {
        if (end != CallEnd::Refused) return tell();
        userStatistics[name] -= rise;
        BackendBridge::RaiseCallbackError(name + " was refused", BackendApiMethods::UpdateUserStatistics);
        GetUserAccountInfo(tell);  // the service knows of others than the game does
    });
    constexpr float kPatience = 5;  // seconds: nobody stands in front of a dead line
    ZO_Coroutine::WaitTimeUnScale(BackendBridge::ForThisLogin(tell), kPatience);
}

void ZO_PlayerData::GetUserAccountInfo(std::function<void()> callback) {
    const auto read = [=](const CombinedInfo& info) {
        userAccountInfo = info.account;
        displayName = info.account.displayName.empty() ? Localisation::Translate("Common/str_Nameless")
                                                       : info.account.displayName;
        std::map<std::string, int> statistics = info.statistics;
        for (const auto& [name, value] : userStatistics)
            if (BackendLine::IsUnderWay(name)) statistics[name] = value;  // the service has yet to hear of it
        userStatistics = std::move(statistics);

        // Tags carry the world's id in front.
        const size_t prefix = std::string_view(GlobalStrings::PREFIX_TAG).size();
        channelType = ChannelType::Channel01;
        for (const std::string& tag : info.tags)
            if (tag.size() > prefix && tag.substr(prefix) == "channel_02") channelType = ChannelType::Channel02;

        Preferences::Set("LastDeviceIdUsed", AuthController::GetDeviceId());
        BackendBridge::RaiseCallbackSuccess("Player Account Info Loaded", BackendApiMethods::GetAccountInfo);
        if (callback) callback();
    };
    BackendBridge::AskRepeatedly([read = BackendBridge::ForThisLogin(read)](OnBackendError failed) {
        Services::Get().backend->GetCombinedInfo(read, std::move(failed));
    });
}

std::string ZO_PlayerData::MakeAvataUrl() {
    std::string text = std::to_string(hunterData.selectedCostumeID);
    if (hunterData.deckData.empty()) text += ',';
    for (const ZO_MonsterDeckData& monster : hunterData.deckData) {
        text += ',';
        if (monsterInventory.GetMonster(monster.id)) text += std::to_string(monster.id);
    }
    return text;
}

void ZO_PlayerData::UpdateAvataURL(const std::string& url, std::function<void()> callback) {
    if (url.size() < 3 || url.size() > 30) return;
    const auto written = [=] {
        BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::UpdateAvataURL);
        if (callback) callback();
    };
    Services::Get().backend->UpdateAvatarUrl(url, BackendBridge::ForThisLogin(written), BackendBridge::CommonFailure());
}

void ZO_PlayerData::SetProfileLanguage(const std::string& language, std::function<void(bool)> callback) {
    const auto answer = [callback = std::move(callback)](bool success) {
        if (callback) callback(success);
    };
    if (!userAccountInfo) return answer(false);
    const auto written = [answer] { answer(true); };
    const auto failed = [answer](const BackendError& error) {
        answer(false);
        BackendBridge::BackendErrorCallback(error);
    };
    Services::Get().backend->SetProfileLanguage(userAccountInfo->entityId, language, 0,
                                                BackendBridge::ForThisLogin(written),
                                                BackendBridge::ForThisLogin(failed));
}
