#pragma once
#include "records/tables/GameData.h"
#include "tables/SheetReader.h"

// What the tables have to keep, beyond being readable: the game relies on it without looking.
class Rules {
public:
    Rules(const data_GameData& data, const SheetReader& reader, Faults& faults) : data(data), _reader(reader), _faults(faults) {}

    void CheckAll();

    const data_GameData& data;

private:
    // Goes through a table's rows. What Need refuses meanwhile is reported with the row's place.
    template <class Rows, class Check>
    void Each(const char* table, const Rows& rows, Check check, const std::string& key = {}) {
        _table = table;
        _key = key;
        for (_index = 0; _index < rows.size(); ++_index) check(rows[_index]);
        _index = 0;
    }
    void Need(bool holds, const std::string& what) {
        if (!holds) _faults.push_back(_reader.Place(_table, _index, _key) + what);
    }
    // The same for a table as a whole.
    void Need(const char* table, bool holds, const std::string& what) {
        if (!holds) _faults.push_back(std::string(table) + ".csv: " + what);
    }

    void CheckMonsters();
    void CheckGrowth();
    void CheckEquipment();
    void CheckStages();
    void CheckSideModes();
    void CheckShop();
    void CheckEvents();
    void CheckGuidance();

    const SheetReader& _reader;
    Faults& _faults;
    const char* _table = "";
    std::string _key;
    size_t _index = 0;
};

// Rows(monsterInfoList): the name and the rows, as Each takes them.
#define ROWS(table) #table, data.table
