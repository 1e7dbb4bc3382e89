#pragma once
#include "engine/data/Record.h"

// The title data "WhiteList": the display names that may play during maintenance.
struct ZO_WhiteListData {
    bool maintenance_ios = false;
    bool maintenance_android = false;
    std::vector<std::string> whiteList_ios;
    std::vector<std::string> whiteList_android;
    FIELDS(maintenance_ios, maintenance_android, whiteList_ios, whiteList_android)
};
