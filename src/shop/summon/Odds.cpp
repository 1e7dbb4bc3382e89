/*
 * Writes the chances of a draw as text. OfSummon and OfEgg fetch the weighted candidates from
 * ZO_Spin, and Text gathers them by rating, one line for each, in the order in which the ratings
 * first turn up.
 */
#include "shop/summon/Odds.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "records/tables/Equipment.h"

namespace {

// Only the id is known here, not its kind, so both tables are asked, and a monster's rating
// replaces a weapon's. The prefix is cut so that Pet_C reads as C; an unknown id gives an empty
// rating.
std::string RatingOf(int id) {
    std::string rating;
    if (const data_WeaponInfo* weapon = data_WeaponInfo::Find(id)) rating = NameOf(weapon->rating);
    if (const data_MonsterInfo* monster = data_MonsterInfo::Find(id)) rating = NameOf(monster->rating);
    return rating.starts_with("Pet_") ? rating.substr(4) : rating;
}

// Takes a fraction of 1. Small ones get more decimals, or they would read as zero: 0.00002 is
// 0.002 percent, which two decimals would show as 0.
std::string PercentOf(double part) {
    return Wording::Percent(part * 100, part < 0.0001 ? "0.#####" : part < 0.01 ? "0.###" : "0.##");
}

}  // namespace

// Weights 3 and 1 in one rating and 4 in another make a total of 8: the first line says 50
// percent, two entries, 12.5 to 37.5 percent each.
std::string Odds::Text(const std::vector<ZO_SpinItem>& candidates) {
    struct Group {
        std::string rating;
        int count = 0;
        double sum = 0, least = 1, most = 0;
    };
    std::vector<Group> groups;
    double total = 0;
    for (const ZO_SpinItem& item : candidates) total += item.weight;
    for (const ZO_SpinItem& item : candidates) {
        // What has no weight can't be drawn and isn't counted. If that goes for the whole list,
        // only the head is written and nothing is divided by the total of 0.
        if (item.weight <= 0) continue;
        const std::string rating = RatingOf(item.id);
        Group* group = FindFirst(groups, &Group::rating, rating);
        // The pointer is good for this pass only, as adding another group may move the vector's
        // contents.
        if (!group) group = &groups.emplace_back(Group{rating});
        const double part = item.weight / total;
        ++group->count;
        group->sum += part;
        group->least = std::min(group->least, part);
        group->most = std::max(group->most, part);
    }
    std::string text = Localisation::Translate("Shop/str_OddsHead");
    for (const Group& group : groups) {
        text += Format("\n{0}:  {1}  =  {2} × {3}", group.rating, PercentOf(group.sum), group.count,
                       PercentOf(group.least));
        // Parts within one percent of each other count as equal and are shown as a single number.
        if (group.most > group.least * 1.01) text += " – " + PercentOf(group.most);
    }
    return text;
}

std::string Odds::OfSummon(GachaCategory category, int level) {
    return Text(ZO_Spin::CandidatesOfSummon(category, level));
}

std::string Odds::OfEgg(ItemType egg) {
    using enum ItemType;
    using Egg = ZO_Spin::EggType;
    // Each egg needs a row here; an item without one gets an empty text.
    static constexpr struct {
        ItemType egg, kind;
        Egg type;
    } kEggs[] = {{MonsterEggMystery, Monster, Egg::Mystery},  {MonsterEggRare, Monster, Egg::Rare},
                 {MonsterEggLegend, Monster, Egg::Legendary}, {MonsterEggWonder, Monster, Egg::Wonder},
                 {MonsterEggGod, Monster, Egg::God},          {WeaponEggMystery, Weapon, Egg::Mystery},
                 {WeaponEggRare, Weapon, Egg::Rare},          {WeaponEggLegend, Weapon, Egg::Legendary},
                 {WeaponEggWonder, Weapon, Egg::Wonder}};
    for (const auto& row : kEggs)
        if (row.egg == egg) return Text(ZO_Spin::CandidatesOfEgg(row.kind, row.type));
    return {};
}
