#pragma once
#include "engine/data/Record.h"

// The strength of the story's enemies, stage by stage, as files for a spreadsheet. Each Save answers whether it could.
class TestFileWritor {
public:
    struct test_WildMonster_Str {
        int stage = 0;
        std::string attack, defense, hp;
        FIELDS(stage, attack, defense, hp)
    };
    struct test_WildMonster_Float {
        int stage = 0;
        double attack = 0, defense = 0, hp = 0;
        FIELDS(stage, attack, defense, hp)
    };
    static constexpr const char* TAG_WILD_STR = "WILD_STR";
    static constexpr const char* TAG_WILD_FLOAT = "WILD_FLOAT";

    std::vector<test_WildMonster_Str> wildMonsterList_Str;
    std::vector<test_WildMonster_Float> wildMonsterList_Float;

    static std::string OUTPUT_PATH();  // in the data folder
    bool SaveStrSheet() const;         // "balance.csv", as the game shows numbers
    bool SaveFloatSheet() const;       // the same file, with all digits
    bool Save() const;                 // "DataTable.bytes": both, as JSON
};
