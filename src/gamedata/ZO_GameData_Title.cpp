#include "backend/ExtractJson.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"
#include "records/tables/Table.h"
#include "services/Services.h"

void ZO_GameData::GetTitleData(OnDone callback) { GetTitleData(GlobalStrings::InitTitleKeys, std::move(callback)); }

void ZO_GameData::GetTitleData(const std::vector<std::string>& keys, OnDone callback) {
    const auto read = [callback = std::move(callback)](const DataMap& data) {
        ExtractJson(data, GlobalStrings::TITLE_GAME_CONTENTS, GameContents);
        ExtractJson(data, GlobalStrings::TITLE_SPINDATA, SpinData);
        ExtractJson(data, GlobalStrings::TITLE_BATTLE_CONTENTS_DATA, battleData);
        ExtractJson(data, GlobalStrings::TITLE_EVENT_PRODUCT, EventProduct);
        BackendBridge::RaiseCallbackSuccess("Title Data Loaded", BackendApiMethods::GetTitleData_General);
        if (callback) callback();
    };
    BackendBridge::AskRepeatedly([=, read = BackendBridge::ForThisLogin(read)](OnBackendError failed) {
        Services::Get().backend->GetTitleData(keys, read, std::move(failed));
    });
}

void ZO_GameData::GetWhiteList(std::function<void(const ZO_WhiteListData&)> callback) {
    const auto read = [callback = std::move(callback)](const DataMap& data) {
        ZO_WhiteListData list;
        ExtractJson(data, GlobalStrings::WhiteList, list);
        if (data.contains(GlobalStrings::WhiteList)) callback(list);
    };
    Services::Get().backend->GetTitleData({GlobalStrings::WhiteList}, BackendBridge::ForThisLogin(read),
                                          BackendBridge::CommonFailure());
}

void ZO_GameData::GetServerTime(std::function<void(Ticks)> callback, OnDone failed) {
    const auto error = [failed = std::move(failed)](const BackendError& error) {
        if (failed) failed();
        BackendBridge::BackendErrorCallback(error);
    };
    const auto ask = [read = BackendBridge::ForThisLogin(std::move(callback))](OnBackendError failed) {
        Services::Get().backend->GetTime(read, std::move(failed));
    };
    BackendBridge::AskRepeatedly(ask, error);
}

const ZO_ClientEventData* ZO_GameData::FindEventByType(data_EventInfo::Type type) {
    return FirstRow(clientEventDataList,
                    [=](const ZO_ClientEventData& event) { return event.eventInfo->eventType == type; });
}

bool ZO_GameData::IsInBuffEvent() {
    return std::ranges::any_of(clientEventDataList,
                               [](const ZO_ClientEventData& event) { return event.eventInfo->isBuff; });
}

void ZO_GameData::GetTitleNews(OnDone callback) {
    constexpr int kNewest = 10;
    const auto read = [callback](const std::vector<NewsItem>& items) {
        titleNewsDataList.clear();
        chatEventData.Clear();
        for (const NewsItem& item : items) {
            ZO_TitleNewsData news;
            if (!FromJson(item.body, news)) continue;
            if (news.platform != GlobalStrings::PLATFORM_ANYTHING && news.platform != GlobalStrings::PLATFORM_ANDROID)
                continue;
            if (news.type == ZO_TitleNewsData::ChatEvent_Day || news.type == ZO_TitleNewsData::ChatEvent_Week)
                for (const auto& [key, phrase] : news.dic) chatEventData.Add(key, phrase);
            titleNewsDataList.push_back(std::move(news));
        }
        BackendBridge::RaiseCallbackSuccess("Title News Loaded", BackendApiMethods::GetTitleNews);
        if (callback) callback();
    };
    // Else yesterday's phrase would be told all day.
    const auto failed = [callback](const BackendError& error) {
        BackendBridge::ReportError(error, BackendApiMethods::GetTitleNews);
        static Routine again;  // one, whoever has asked
        again.Restart(ZO_Coroutine::WaitTime(BackendBridge::ForThisLogin([callback] { GetTitleNews(callback); }), 20));
    };
    Services::Get().backend->GetTitleNews(kNewest, BackendBridge::ForThisLogin(read),
                                          BackendBridge::ForThisLogin(failed));
}

const ZO_TitleNewsData* ZO_GameData::GetNewsData(const std::string& type) {
    return FindFirst(titleNewsDataList, &ZO_TitleNewsData::type, type);
}
