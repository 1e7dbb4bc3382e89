#include "backend/ZO_PlayerData.h"

#include "backend/BackendLine.h"
#include "backend/ExtractJson.h"
#include "backend/SavedSections.h"
#include "backend/Staging.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "community/mail/ZO_MailController.h"
#include "gamedata/AppVersion.h"
#include "services/Services.h"

void ZO_PlayerData::GetPlayerData(const std::vector<std::string>& keys, BackendApiMethods notifyEvent,
                                  OnData callback) {
    const auto read = [=, callback = std::move(callback)](const DataMap& data) {
        ZO_MailBox known = mailBox;
        EachSavedSection([&](const auto& section) { ExtractJson(data, section.key, _state.*section.own); });
        ZO_GamePlay::mailController.TakeMailBox(std::exchange(mailBox, std::move(known)));
        BackendBridge::RaiseCallbackSuccess("", notifyEvent);
        if (callback) callback(data);
    };
    BackendBridge::AskRepeatedly([=, read = BackendBridge::ForThisLogin(read)](OnBackendError failed) {
        Services::Get().backend->GetUserData(playerId, keys, read, std::move(failed));
    });
}

DataMap ZO_PlayerData::SectionTexts() {
    DataMap texts;
    EachSavedSection([&](const auto& section) { texts[section.key] = ToJson(_state.*section.own); });
    return texts;
}

void ZO_PlayerData::GetOtherJson(const std::string& otherId, const std::string& key,
                                 std::function<void(const std::string*)> callback) {
    const auto read = [=, callback = std::move(callback)](const DataMap& data) {
        const auto json = data.find(key);
        callback(json == data.end() ? nullptr : &json->second);
    };
    Services::Get().backend->GetUserData(otherId, {key}, BackendBridge::ForThisLogin(read),
                                         BackendBridge::CommonFailure());
}

void ZO_PlayerData::ResetPlayerData() {
    localData.MakeDefaultDeck("None", kAppVersion);
    SaveLocalData();
    ForgetPlayer();
}

void ZO_PlayerData::ForgetPlayer() {
    BackendBridge::EndLogin();
    BackendLine::Clear();
    Staging::ResetAll();
    ZO_BuffManager::Reset();
    _state = {};
    reservePacket.Reset();
    // Emptied, not new: the checks before an upload tell them apart.
    gamePlayData.Clear();
    battleData.Clear();
}
