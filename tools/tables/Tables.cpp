#include "tables/Tables.h"

#include <cmath>

#include "tables/Rules.h"

namespace {

// As they were rounded while people reckoned them: a seed goes on drawing the same.
float Rounded(double weight, double parts) { return float(std::round(weight * parts) / parts); }

// A rating weighs the same in every draw, however many it has: a written weight is one beside the others of its rating.
template <class Rows>
void ShareOut(double total, Rows& rows) {
    std::map<int, double> written;
    for (const auto& row : rows) written[int(row.rating)] += row.weight;
    for (auto& row : rows)
        if (row.weight > 0) row.weight = Rounded(total * row.weight / written[int(row.rating)], 1e5);
}

// Eggs are written with their ratings. Mystery eggs are kept like that, all others name what they hold.
struct EggShare {
    ItemType itemType{};
    data_EggWeightInfo::EggType eggType{};
    data_MonsterInfo::Rating rating{};
    float weight = 0;
    FIELDS(itemType, eggType, rating, weight)
};

void AddEggs(SheetReader& reader, Faults& faults, data_GameData& data) {
    std::set<std::tuple<ItemType, data_EggWeightInfo::EggType, data_MonsterInfo::Rating>> seen;
    size_t row = 0;
    for (const EggShare& egg : reader.ReadTable<EggShare>("eggWeightInfoList")) {
        const std::string place = reader.Place("eggWeightInfoList", row++);
        if (!seen.insert({egg.itemType, egg.eggType, egg.rating}).second || egg.weight <= 0)
            faults.push_back(place + "it stands twice in its egg, or its weight is 0");
        const auto add = [&](int id, double part) {
            data.eggWeightInfoList.push_back(
                {egg.itemType, egg.eggType, egg.rating, Rounded(egg.weight * part, 1e3), id});
        };
        if (egg.eggType == data_EggWeightInfo::EggType::Mystery)
            add(0, 1);
        else if (egg.itemType == ItemType::Monster)
            for (const data_MonsterInfo* monster : data.GetMonsterDataList(egg.rating))
                add(monster->monsterId, monster->weight / data.constData.totalMonsterWeight);
        else
            for (const data_WeaponInfo* weapon : data.GetWeaponDataList(data_WeaponInfo::Rating(egg.rating)))
                add(weapon->id, weapon->weight / data.constData.totalWeaponWeight);
    }
}

// Stages are written with the names of their waves' roles; columns left empty at the end are no waves.
void AddStages(SheetReader& reader, Faults& faults, std::vector<data_StageData>& stages) {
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

}  // namespace

data_GameData ReadTables(const std::string& folder, Faults& faults) {
    SheetReader reader(folder, faults);
    reader.Skip("stageDataList");
    reader.Skip("eggWeightInfoList");
    data_GameData data;
    Visit(reader, data);
    AddStages(reader, faults, data.stageDataList);
    ShareOut(data.constData.totalMonsterWeight, data.monsterInfoList);
    ShareOut(data.constData.totalWeaponWeight, data.weaponInfoList);
    AddEggs(reader, faults, data);
    if (faults.empty()) Rules(data, reader, faults).CheckAll();
    return data;
}
