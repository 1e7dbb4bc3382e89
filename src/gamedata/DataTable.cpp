#include "gamedata/DataTable.h"

#include <cstdio>
#include <cstdlib>

#include "engine/data/SaveData.h"
#include "engine/platform/Alert.h"

void DataTable::LoadData(std::function<void()> callback) {
    if (_isLoaded) {
        if (callback) callback();
        return;
    }
    _isLoaded = true;
    IELoadData(std::move(callback));
}

Routine DataTable::IELoadData(std::function<void()> callback) {
    co_await Frames(1);
    // Others point at rows for the whole run, so a second game in one process keeps the tables of the first.
    if (Tables().monsterInfoList.empty()) {
        data_GameData data;
        if (SaveData::LoadBuiltIn("ES/DataTable.bytes", TAG_GAME_DATA, data) != SaveData::Found::Yes) {
            constexpr const char* kFault = "The game is damaged: its file ES/DataTable.bytes can't be read.";
            std::fprintf(stderr, "%s\n", kFault);
            ShowAlert("Wildpact", kFault);
            std::exit(1);  // nothing works without the tables
        }
        UseTables(std::move(data));
    }
    if (callback) callback();
}
