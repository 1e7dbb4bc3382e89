#include "tables/Tables.h"

#include "tables/Rules.h"

// Stages are written with the names of their waves' roles; columns left empty at the end are no waves.
static void AddStages(SheetReader& reader, Faults& faults, std::vector<data_StageData>& stages) {
    for (json_StageData& written : reader.ReadTable<json_StageData>("stageDataList")) {
        const std::string place = reader.Place("stageDataList", stages.size());
        for (const auto* wave : {&written.wave1, &written.wave2, &written.wave3, &written.wave4, &written.wave5,
                                 &written.wave6, &written.wave7, &written.wave8, &written.wave9, &written.wave10})
            for (const std::string& role : *wave)
                if (!NamesOf(data_MonsterInfo::Role{}).Find(role))
                    faults.push_back(place + "\"" + role + "\" is no Role");
        stages.push_back(written.ToData());
        auto& waves = stages.back().waveList;
        while (!waves.empty() && waves.back().empty()) waves.pop_back();
    }
}

data_GameData ReadTables(const std::string& folder, Faults& faults) {
    SheetReader reader(folder, faults);
    reader.Skip("stageDataList");
    data_GameData data;
    Visit(reader, data);
    AddStages(reader, faults, data.stageDataList);
    if (faults.empty()) Rules(data, reader, faults).CheckAll();
    return data;
}
