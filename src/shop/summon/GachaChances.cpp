#include "shop/summon/GachaChances.h"

#include "engine/text/Format.h"
#include "foundation/utils/Wording.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"

// Cut after the third decimal. In float: as doubles, the table's weights add up to a hair below the round figure.
static float GetPetChance(data_MonsterInfo::Rating rating) {
    float sum = 0;
    for (const data_PetWeightInfo& row : Tables().petWeightInfoList)
        if (row.rating == rating) sum += row.weight;
    return std::floor(sum * 100'000.f) / 1000;
}

GachaChances::Percents GachaChances::Of(GachaCategory category, int level) {
    Percents percents;
    if (category == GachaCategory::Pet) {
        for (size_t i = 1; i < percents.size(); ++i)
            percents[i] = GetPetChance(data_MonsterInfo::Rating(int(data_MonsterInfo::Rating::Pet_C) + i));
        return percents;
    }
    const auto& weights = ZO_GameData::SpinData.weights;
    const size_t index = std::max(0, level - 1);
    if (index >= weights.size()) return percents;
    for (const ZO_SpinNode& node : weights[index])
        if (size_t(node.rating - 1) < percents.size())
            percents[node.rating - 1] = node.weight < 0.001f ? 0 : node.weight;
    return percents;
}

void GachaChances::UpdateData(GachaCategory category, int level) {
    const Percents percents = Of(category, level);
    for (size_t i = 0; i < percents.size(); ++i) {
        _texts[i]->text = percents[i] ? Wording::Percent(*percents[i]) : "-";
        _bars[i]->Set(percents[i].value_or(0) / 100);
    }
}
