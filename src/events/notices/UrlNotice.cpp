/*
 * Looks for the web address of a running event in three steps, by its id, by its type and then in
 * its own row, and shows the button only if one was found.
 */
#include "events/notices/UrlNotice.h"

#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ZO_GameData.h"
#include "settings/support/WebLink.h"

void UrlNotice::Show(data_EventInfo::Type eventType) {
    url.clear();
    if (const ZO_ClientEventData* event = ZO_GameData::FindEventByType(eventType)) {
        url = ZO_EventManager::GetEventUrl(event->eventData.eventId);
        if (url.empty()) url = ZO_EventManager::GetEventUrlByType(eventType);
        if (url.empty()) url = event->eventData.url;
    }
    _button->SetActive(!url.empty());
}

void UrlNotice::OnClickInfomation() { WebLink::Open(url); }
