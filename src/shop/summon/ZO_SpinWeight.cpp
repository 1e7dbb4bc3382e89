/*
 * Two tools to look into the summon tables: one saves the candidates of each level, the other
 * draws and counts the ranks. The test uses the same draws as the game, whereas the saved lists
 * share each rating evenly, so the two differ where items of a rating weigh unequally.
 */
#include "shop/summon/ZO_SpinWeight.h"

#include "engine/data/SaveData.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GameData.h"
#include "shop/summon/GachaResultListItem.h"
#include "shop/summon/ZO_Spin.h"

static std::vector<ZO_SpinItem> MakeSpinItem(ItemType kind, const ZO_SpinNode& node) {
    std::vector<ZO_SpinItem> items = ZO_Spin::OfRating(kind, node.rating);
    // A node of 0.3 with four items gives each 0.075. With no items the loop does not run, so
    // nothing is divided by zero.
    for (ZO_SpinItem& item : items) item.weight = node.weight / float(items.size());
    return items;
}

std::string spinTool::ZO_SpinWeight::SaveSpinWeightData(ItemType kind) {
    std::map<std::string, std::vector<ZO_SpinItem>> levels;
    int level = 0;
    for (const std::vector<ZO_SpinNode>& nodes : ZO_GameData::SpinData.weights) {
        // Raised before use, so the first entry is LV1.
        const std::string tag = Format("TAG_SPIN_WEIGHT_LV{0}", ++level);
        for (const ZO_SpinNode& node : nodes)
            std::ranges::copy(MakeSpinItem(kind, node), std::back_inserter(levels[tag]));
    }
    const std::string key = kind == ItemType::Monster ? "MonsterSpinWeight" : "WeaponSpinWeight";
    SaveData::Save(key, levels);
    return key;
}

std::string spinTool::ZO_SpinWeight::TestDraws(ItemType kind, int count, int level) {
    const bool isMonster = kind == ItemType::Monster;
    std::map<int, int> drawn;
    for (const int id : isMonster ? ZO_Spin::DoSpinTestMonster(count, level) : ZO_Spin::DoSpinTestWeapon(count, level))
        ++drawn[GachaResultData{isMonster ? GachaCategory::Monster : GachaCategory::Weapon, id}.Rank()];
    // Ranks that were never drawn print as 0, since the map creates them on reading; a rank
    // outside 1 to 5 would not show.
    return Format("C {0}, B {1}, A {2}, S {3}, SS {4}", drawn[1], drawn[2], drawn[3], drawn[4], drawn[5]);
}
