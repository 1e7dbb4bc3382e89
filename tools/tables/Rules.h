#pragma once
#include "records/tables/GameData.h"
#include "tables/SheetReader.h"

// What the tables have to keep, beyond being readable: the game relies on it without looking.
class Rules {
public:
    Rules(const data_GameData& data, const SheetReader& reader, Faults& faults)
        : data(data), _reader(reader), _faults(faults) {}

    void CheckAll();

private:
    // Goes through a table's rows. What Need refuses meanwhile is reported with the row's place.
    template <class Rows, class Check>
    void Each(const char* table, const Rows& rows, Check check, const std::string& key = {}) {
        _table = table;
        _key = key;
        for (_index = 0; _index < rows.size(); ++_index) check(rows[_index]);
        _table = nullptr;
    }
    void Need(bool holds, const std::string& what) {
        if (!holds) _faults.push_back(_reader.Place(_table, _index, _key) + what);
    }
    // The same for a table as a whole.
    void Need(const char* table, bool holds, const std::string& what) {
        if (!holds) _faults.push_back(std::string(table) + ".csv: " + what);
    }

    template <class Rows, class Matches>
    static bool Any(const Rows& rows, Matches matches) {
        return std::any_of(rows.begin(), rows.end(), matches);
    }
    // A lookup answers only the first row of a key, so a second one would be lost without a word.
    template <class Rows, class Key>
    void NeedDistinct(const char* table, const Rows& rows, Key key) {
        std::set<std::decay_t<decltype(key(rows[0]))>> seen;
        Each(table, rows,
             [&](const auto& row) { Need(seen.insert(key(row)).second, "an earlier row has the same key"); });
    }
    // Rows of ascending bands, each beginning where the one before ends.
    template <class Rows, class First, class Last>
    void NeedBands(const char* table, const Rows& rows, First first, Last last) {
        int next = rows.empty() ? 0 : first(rows[0]);
        Each(table, rows, [&](const auto& row) {
            Need(first(row) == next && last(row) >= first(row), "the band should begin at " + std::to_string(next));
            next = last(row) + 1;
        });
    }

    // What rows may refer to.
    bool HasMonster(int id) const { return data.monsterInfoList.Find(id); }
    bool HasPrice(data_PriceInfo::Type type, data_MonsterInfo::Rating rating, bool isExtended) const;
    void NeedWalletReward(ItemType type, double amount);  // rewards that only the wallet or the progress can take
    void NeedReward(ItemType type, double amount);

    void CheckMonsters();
    void CheckMonsterGrowth();
    void CheckHunter();
    void CheckEquipment();
    void CheckPrices();
    void CheckStages();
    void CheckSideModes();
    void CheckWorldBoss();
    void CheckItems();
    void CheckShop();
    void CheckDraws();
    void CheckEvents();
    void CheckPasses();
    void CheckTutorial();
    void CheckMissions();
    void CheckInterface();

    const data_GameData& data;
    const SheetReader& _reader;
    Faults& _faults;
    const char* _table = nullptr;
    std::string _key;
    size_t _index = 0;
};

// ROWS(monsterInfoList): the table's name and its rows, as Each takes them.
#define ROWS(table) #table, data.table
