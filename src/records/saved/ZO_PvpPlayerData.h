#pragma once
#include "records/saved/ZO_HunterData.h"

// The section "pvpPlayerData": the team that others fight.
struct ZO_PvpDeckItem {
    int id = 0;
    int level = 0;  // as others see it: what potential adds is in it
    int poten = 0;
    FIELDS(id, level, poten)
};

struct ZO_PvpPlayerData {
    std::string name;
    ZO_HunterData hunterData;
    std::vector<ZO_PvpDeckItem> deckList;
    FIELDS(name, hunterData, deckList)
};
