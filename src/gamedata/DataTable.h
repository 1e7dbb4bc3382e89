#pragma once
#include "engine/routines/Routine.h"
#include "foundation/utils/Singletons.h"
#include "records/tables/GameData.h"

// Reads the static tables once, at the start. Afterwards they are reached through their rows' lookups and Tables().
class DataTable : public Singleton<DataTable> {
    COMPONENT(DataTable, Singleton<DataTable>)

public:
    static constexpr const char* TAG_GAME_DATA = "TAG_GAME_DATA";

    // Reads in the next frame and calls back. A later call only calls back, at once, even if the first is still
    // waiting.
    void LoadData(std::function<void()> callback = {});

private:
    Routine IELoadData(std::function<void()> callback);

    bool _isLoaded = false;
};
