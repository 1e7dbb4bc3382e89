// Whether every currency comes from somewhere and goes somewhere, by the player's ledger.
#include <set>

#include "arena/advent/ZO_MonsterAdventManager.h"
#include "engine/text/Format.h"
#include "modes/tower/Tower.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"

namespace {

// What calls a legend and trains it. That takes months of saving, so a run only shows them coming in.
std::set<ItemType> SavedForLegends() {
    std::set<ItemType> items;
    for (const data_MonsterAdventInfo& legend : Tables().monsterAdventInfoList) {
        for (const auto& price : ZO_MonsterAdventManager::PricesOf(legend)) items.insert(price.item);
        for (const auto& cost : Zo_MonsterUpgradeManager::GetEnchantCosts(*data_MonsterInfo::Find(legend.id), 1, 1))
            items.insert(cost.item);
    }
    items.erase(ItemType::MonsterStone);  // trains every monster
    return items;
}

// A pack holds one of the legends' own stones, by chance: whoever has drawn any has found the source of all.
bool HasSource(const Ledger& ledger, ItemType item) {
    const auto& legends = Tables().monsterAdventInfoList;
    const auto isDrawn = [&](const data_MonsterAdventInfo& legend) {
        return ledger.Income(legend.specialItemType) > 0;
    };
    const bool isOfPack = std::ranges::count(legends, item, &data_MonsterAdventInfo::specialItemType) > 0;
    return isOfPack ? std::ranges::any_of(legends, isDrawn) : ledger.Income(item) > 0;
}

// Powder is ground and made into purple pieces in one visit, so its balance only tells what is left over.
bool HasUse(const Ledger& ledger, ItemType item) {
    const auto made = [&](const char* habit) { return ledger.Income(ItemType::RunePiecePurple, habit) > 0; };
    return ledger.Spending(item) > 0 || (item == ItemType::RunePowder && (made("runes") || made("packs")));
}

std::map<ItemType, int> dayOfFirst;

const Habit kSeesCurrencies("currencies", Habit::Leave, 0, [](Player& player) {
    for (const auto& [item, sources] : player.ledger.Accounts()) dayOfFirst.try_emplace(item, player.Day());
});

// Whoever has just met a currency may still be saving it.
constexpr int kSomeDays = 5;

// Due some days after the last gate, behind which some of them begin.
const Line kCurrenciesFlow("each currency has a source and a use", [](const Player& player) {
    const std::optional<Moment> lastGate = player.progress.When(Tower::kOpensAt);
    if (!lastGate || player.Day() < lastGate->Day() + kSomeDays) return Line::NotDue();
    const std::set<ItemType> saved = SavedForLegends();
    int count = 0;
    std::string missing;
    for (const data_ItemType& item : Tables().itemTypeList) {
        if (item.category == data_ItemType::Category::No) continue;
        ++count;
        if (!HasSource(player.ledger, item.type))
            missing += Format("; {0} has no source", NameOf(item.type));
        else if (!HasUse(player.ledger, item.type) && !saved.contains(item.type) &&
                 player.Day() >= dayOfFirst[item.type] + kSomeDays)
            missing += Format("; {0} has no use", NameOf(item.type));
    }
    return Line::Verdict{missing.empty(),
                         Format("{0} in all, {1} of them saved for a legend{2}", count, saved.size(), missing)};
});

}  // namespace
