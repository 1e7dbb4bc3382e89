#pragma once
#include "battle/map/WorldLandListItem.h"
#include "records/tables/SideModes.h"

// A region of the adventure as an island. Only the one where the hunter stands lets a tap through.
class AdventureMapRegion : public WorldLandListItem {
    COMPONENT(AdventureMapRegion, WorldLandListItem)

public:
    void UpdateData(const data_AdventureLandInfo& region, int count);
    void OnItemClick() override;

private:
    const data_AdventureLandInfo* adventureLandInfo = nullptr;
};
