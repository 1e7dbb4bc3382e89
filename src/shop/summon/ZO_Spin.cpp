/*
 * Builds weighted candidates from the game's tables and draws ids from them. A summon finds its
 * candidates by category and level, an egg by its type, and all of them end in Spin. Spin brings
 * the weights to a sum of 1 itself, so the lists need only be right in proportion. An empty list
 * is the one sign of having nothing to draw from, and it passes through as an empty answer.
 */
#include "shop/summon/ZO_Spin.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/utils/WeightedRandomizer.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"

namespace {

using SpinItems = std::vector<ZO_SpinItem>;

SpinItems CandidatesOfNodes(ItemType kind, const std::vector<ZO_SpinNode>& nodes) {
    SpinItems candidates;
    // A rating's weight is split by each item's part: a node of 0.2 with items of 0.5 and 0.3
    // gives 0.1 and 0.06. A rating without items adds nothing.
    for (const ZO_SpinNode& node : nodes)
        for (const ZO_SpinItem& item : ZO_Spin::OfRating(kind, node.rating))
            candidates.push_back({item.id, node.weight * item.weight});
    return candidates;
}

SpinItems CandidatesOfLevel(ItemType kind, int level) {
    const auto& weights = ZO_GameData::SpinData.weights;
    // Levels count from 1 and the table from 0, so level 3 reads weights[2]. Level 0 is read as 1,
    // and a level beyond the table gives no candidates.
    const size_t index = std::max(1, level) - 1;
    return index < weights.size() ? CandidatesOfNodes(kind, weights[index]) : SpinItems();
}

SpinItems CandidatesOfMysteryEgg(ItemType kind) {
    std::vector<ZO_SpinNode> nodes;
    // In the rows of a mystery egg the rating counts and the id is not read; CandidatesOfEgg does
    // the reverse for the other eggs.
    for (const data_EggWeightInfo* row : data_EggWeightInfo::Find(ZO_Spin::EggType::Mystery))
        if (row->itemType == kind) nodes.push_back({int(row->rating), row->weight});
    return CandidatesOfNodes(kind, nodes);
}

}  // namespace

SpinItems ZO_Spin::CandidatesOfEgg(ItemType kind, EggType egg) {
    if (egg == EggType::Mystery) return CandidatesOfMysteryEgg(kind);
    SpinItems candidates;
    for (const data_EggWeightInfo* row : data_EggWeightInfo::Find(egg))
        if (row->itemType == kind) candidates.push_back({row->id, row->weight});
    return candidates;
}

SpinItems ZO_Spin::CandidatesOfSummon(GachaCategory category, int level) {
    // Pets leave the level unused, which is why DoSpinPet can pass 0.
    if (category != GachaCategory::Pet)
        return CandidatesOfLevel(category == GachaCategory::Monster ? ItemType::Monster : ItemType::Weapon, level);
    SpinItems candidates;
    for (const data_PetWeightInfo& row : Tables().petWeightInfoList) candidates.push_back({row.id, row.weight});
    return candidates;
}

ZO_Spin::Ids ZO_Spin::Spin(const SpinItems& candidates, int count) {
    // The title data is not checked: what weighs nothing takes no part, and an id that comes twice counts twice.
    std::map<int, double> weights;
    double sum = 0;
    for (const ZO_SpinItem& item : candidates) {
        // NaN is not <= 0, so it takes the second test to keep it out of the sum, where it would
        // spoil every weight.
        if (item.weight <= 0 || !std::isfinite(item.weight)) continue;
        weights[item.id] += item.weight;
        sum += item.weight;
    }
    // Past this line at least one weight is above zero, so the division by the sum below is sound.
    if (weights.empty()) return {};

    WeightedRandomizer<int> randomizer;
    // Weights of 1 and 3 become 0.25 and 0.75.
    for (const auto& [id, weight] : weights) randomizer.AddOrUpdateWeight(id, weight / sum);
    Ids drawn;
    for (int i = 0; i < count; ++i) drawn.push_back(randomizer.GetNext());
    return drawn;
}

SpinItems ZO_Spin::OfRating(ItemType kind, int rating) {
    const data_GameData& tables = Tables();
    SpinItems items;
    // Any kind other than Monster is read from the weapon table, so callers must pass one of the
    // two.
    if (kind == ItemType::Monster) {
        for (const data_MonsterInfo& row : tables.monsterInfoList)
            if (int(row.rating) == rating)
                items.push_back({row.monsterId, row.weight / tables.constData.totalMonsterWeight});
    } else {
        for (const data_WeaponInfo& row : tables.weaponInfoList)
            if (int(row.rating) == rating) items.push_back({row.id, row.weight / tables.constData.totalWeaponWeight});
    }
    return items;
}

ZO_Spin::Ids ZO_Spin::DoSpinMonster(int count) {
    return DoSpinTestMonster(count, ZO_PlayerData::GetGachaLevel(GachaCategory::Monster));
}

ZO_Spin::Ids ZO_Spin::DoSpinWeapon(int count) {
    return DoSpinTestWeapon(count, ZO_PlayerData::GetGachaLevel(GachaCategory::Weapon));
}

ZO_Spin::Ids ZO_Spin::DoSpinPet(int count) { return Spin(CandidatesOfSummon(GachaCategory::Pet, 0), count); }

ZO_Spin::Ids ZO_Spin::DoSpinTestMonster(int count, int level) {
    // The player's own draws come through here as well, so a change made for testing changes the
    // game.
    return Spin(CandidatesOfLevel(ItemType::Monster, level), count);
}

ZO_Spin::Ids ZO_Spin::DoSpinTestWeapon(int count, int level) {
    return Spin(CandidatesOfLevel(ItemType::Weapon, level), count);
}

ZO_Spin::Ids ZO_Spin::DoSpinCommonMonsterEgg(int count) {
    return Spin(CandidatesOfEgg(ItemType::Monster, EggType::Mystery), count);
}

ZO_Spin::Ids ZO_Spin::DoSpinCommonWeaponEgg(int count) {
    return Spin(CandidatesOfEgg(ItemType::Weapon, EggType::Mystery), count);
}

ZO_Spin::Ids ZO_Spin::DoSpinEpicMonsterEgg(EggType egg, int count) {
    return Spin(CandidatesOfEgg(ItemType::Monster, egg), count);
}

ZO_Spin::Ids ZO_Spin::DoSpinEpicWeaponEgg(EggType egg, int count) {
    return Spin(CandidatesOfEgg(ItemType::Weapon, egg), count);
}
