/*
 * Keeps the stage progress and the running searches, looked up by region. The lookups return
 * pointers into the list, which adding or removing a search can invalidate.
 */
#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

// A party that searches a region until a moment of the server's clock.
struct ZO_SearchData {
    int landId = 0;
    int64_t endTick = 0;
    std::vector<int> monsters;
    FIELDS(landId, endTick, monsters)
};

struct ZO_AdventureData {
    int adventureId = 0;  // the next stage, 0 to 100
    std::vector<ZO_SearchData> searchDataList;
    FIELDS(adventureId, searchDataList)

    ZO_SearchData* FindSearchData(int regionId) { return FindFirst(searchDataList, &ZO_SearchData::landId, regionId); }
    const ZO_SearchData* FindSearchData(int regionId) const {
        return FindFirst(searchDataList, &ZO_SearchData::landId, regionId);
    }
    bool IsInSearchData(int regionId) const { return FindSearchData(regionId); }
    bool RemoveSearchData(int regionId) {
        const ZO_SearchData* search = FindSearchData(regionId);
        // The list is contiguous, so the pointer's distance from the start is the index to erase.
        // Afterwards the pointer is stale and serves only as a yes or no.
        if (search) searchDataList.erase(searchDataList.begin() + (search - searchDataList.data()));
        return search;
    }
};
