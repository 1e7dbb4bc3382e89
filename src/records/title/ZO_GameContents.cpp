/*
 * Looks an event up by its type, not by its eventId.
 */
#include "records/title/ZO_GameContents.h"

#include "records/saved/Find.h"

const ZO_EventData* ZO_GameContents::FindEventData(const std::string& eventType) const {
    return FindFirst(eventListData, &ZO_EventData::eventType, eventType);
}
