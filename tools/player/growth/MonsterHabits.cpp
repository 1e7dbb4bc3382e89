// The monsters' copies, levels and skills, and what the collection earns: medals, the album, the laboratory, pets.
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/album/DeckCollectionList.h"
#include "monster/album/DeckCollections.h"
#include "monster/album/PopupDeckCollection.h"
#include "monster/collection/PopupMonsterList.h"
#include "monster/laboratory/PopupLaboratory.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "monster/medals/Medals.h"
#include "monster/medals/PopupMedalList.h"
#include "monster/pets/PopupPetDragonSkillList.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/OpenScreen.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Offer.h"
#include "tools/player/growth/Team.h"

namespace {

Zo_MonsterUpgradeManager& Stable() { return ZO_GamePlay::monsterUpgradeManager; }

// DoEnchant, DoSkill and the manager's other Do calls name no monster, so the one that they act on
// has to be set first. Purchases go through here, while questions that name their monster can go
// straight to Stable().
Zo_MonsterUpgradeManager& StableWith(const data_MonsterInfo& monster) {
    Stable().UpdateData(monster);
    return Stable();
}

// For owned monsters only, since the pointer is followed unchecked. UseMonsterCopies tests it
// before it comes here, and the offers are made from owned monsters or from teams chosen among
// them.
const ZO_MonsterData& Staged(const data_MonsterInfo& monster) { return *Stable().GetMonsterData(monster.monsterId); }

// Those who fight, and those who will.
std::set<int> Favourites() {
    std::set<int> ids;
    for (const Team::Tribe enemies : Team::opponents)
        for (const std::vector<int>& team : {Team::Strongest(enemies), Team::Promising(enemies)})
            ids.insert(team.begin(), team.end());
    return ids;
}

// In stones; not for sale while anything else that the level costs is lacking.
double PriceOfNextLevel(const data_MonsterInfo& monster) {
    // The first cost becomes the price, and the purse isn't asked about it: a lack there is left
    // for DoEnchant to refuse, which ends BuyCheapest. A lack of another cost takes just this
    // monster out of the running. The list has to hold at least one cost.
    const auto costs = Stable().GetEnchantCosts(monster, Staged(monster).level, 1);
    const auto isThere = [](const auto& cost) { return Staging::CanPay(cost.item, cost.price); };
    const bool isForSale = Staged(monster).level < ZO_GamePlay::GetMonsterExpendLevel() &&
                           std::all_of(costs.begin() + 1, costs.end(), isThere);
    return isForSale ? costs.front().price : data_PriceInfo::kNotForSale;
}

Offers MonsterLevelOffers() {
    Stable().Init();
    const std::set<int> favourites = Favourites();
    Offers offers;
    for (const ZO_MonsterData& owned : Stable().monsters()) {
        const data_MonsterInfo& monster = *data_MonsterInfo::Find(owned.id);
        // The lambdas hold the table's row, not `owned`, and look the level up again at each call,
        // so they don't depend on where the manager keeps its list. With a liking of 20, a
        // favourite's level at 2000 stones competes like another's at 100.
        offers.push_back({[&monster] { return PriceOfNextLevel(monster); },
                          [&monster] { return StableWith(monster).DoEnchant(1); },
                          favourites.contains(owned.id) ? likingOfTeam : 1});
    }
    return offers;
}

void AddSkillOffers(const data_MonsterInfo& monster, ItemType currency, Offers& offers) {
    using Skill = MonsterSkillType;
    for (const Skill skill : {Skill::Penetration, Skill::SkillFirst, Skill::CrowdControl, Skill::SkillSecond}) {
        const auto next = [=, &monster] { return Stable().NextSkillStep(skill, monster, Staged(monster)); };
        // HasSkill comes first, so that no step is looked up for a skill that the monster lacks.
        // What is paid in the other currency belongs to a separate list, as prices in two
        // currencies can't be compared.
        if (!Stable().HasSkill(skill, monster) || next().cost.item != currency) continue;
        // `next` is copied into both answers and carries its own skill, which therefore outlasts
        // the loop. A step that still requires a grade stays in the list as not for sale.
        offers.push_back({[=] { return next().requiredGrade == 0 ? next().cost.price : data_PriceInfo::kNotForSale; },
                          [=, &monster] { return StableWith(monster).DoSkill(skill, 1); }});
    }
}

// Low copies are merged upwards. Those of rating S too, but for a favourite's potential; the best become essence.
bool UseMonsterCopies(const data_MonsterInfo& monster, bool isFavourite) {
    constexpr int kMerge = ZO_Constants::MAX_PART_COUNT;
    const int kept = isFavourite ? 8 : 3;  // a favourite's potential takes up to eight at once
    Zo_MonsterUpgradeManager& stable = StableWith(monster);
    if (!stable.GetMonsterData(monster.monsterId)) return false;
    // Potential goes before the other uses because it takes copies too. When it succeeds, the rest
    // of the copies wait for the next run.
    if (isFavourite && stable.DoPoten()) return true;
    const int copies = Staged(monster).parts;
    // Without a monster to improve into, the surplus is broken up: of ten copies a favourite keeps
    // eight and gives two, another keeps three and gives seven.
    if (monster.improve == 0) return copies > kept && stable.DoDecomposition(copies - kept);
    // Rounded down to whole merges; the remainder stays for later. If kMerge were 5, thirteen
    // copies would give ten.
    return copies >= kMerge && stable.DoImprove(copies - copies % kMerge);
}

const Habit kRaisesMonsters("monsters", Habit::Grow, 0, [](Player& player) {
    // Taken before the screen opens, since asking for hunter offers begins a fresh working copy.
    // If the hunter's next skill costs 1000, monster skills are bought here below 1500.
    const double mostForSkill = kSkillLead * NextPrice(HunterSkillOffers(ItemType::HunterCoin));
    // These lists begin a fresh working copy as well, so they too have to be complete before the
    // screen opens. Their prices are asked for later, inside BuyCheapest, and so take in what the
    // copies have changed by then.
    const Offers levels = MonsterLevelOffers(), skills = MonsterSkillOffers(ItemType::HunterCoin),
                 secondSkills = MonsterSkillOffers(ItemType::MonsterEssence);
    const std::set<int> favourites = Favourites();
    const OpenScreen<PopupMonsterList> screen(player, GameplayEventType::OpenMonsterList);
    for (const data_MonsterInfo& monster : Tables().monsterInfoList)
        UseMonsterCopies(monster, favourites.contains(monster.monsterId));
    // The copies have been used by now, so essence won from them can pay for secondSkills in the
    // same visit.
    BuyCheapest(levels);
    BuyCheapest(skills, mostForSkill);
    BuyCheapest(secondSkills);
});

const Habit kClaimsMedals("medals", Habit::Claim, 0, [](Player& player) {
    const data_MedalInfo* next = Medals::FindNext();
    // One medal a run at most, and the screen stays shut unless it can be claimed.
    if (!next || !Medals::CanClaim(*next, ZO_BuffManager::buffMonster)) return;
    OpenScreen<PopupMedalList> screen(player, GameplayEventType::OpenPopupMedal);
    screen->needUpdate = Medals::Claim(*next);
    player.Note(Format("medal {0}", int(next->id)));
});

const Habit kFillsAlbum("album", Habit::Claim, 0, [](Player& player) {
    if (!DeckCollections::AnyToRegister()) return;
    OpenScreen<PopupDeckCollection> screen(player, GameplayEventType::OpenDeckCollection);
    for (const data_DeckCollectInfo& group : Tables().deckCollectionInfoList)
        if (DeckCollections::CanRegister(group)) screen->_deckList->onRegister(group);
});

// A node is as dear as the points that it holds, so that all of them grow.
const Habit kResearches("laboratory", Habit::Grow, 0, [](Player& player) {
    if (!AnyOpenScreen::IsUnlocked(GameplayEventType::OpenLaboratory)) return;
    ZO_LaboratoryManager& manager = ZO_GamePlay::laboratoryManager;
    Offers offers;
    for (const data_monsterLapInfo& node : Tables().monsterLapInfoList) {
        // This number ranks the nodes and isn't what DoUpgrade charges. A node with a price of 3
        // counts 3 while new, 18 at level 1 and 27 at level 2, so costly nodes rise more slowly
        // than cheap ones.
        const auto price = [&] {
            const int level = manager.LevelOf(node.id);
            if (level == 0) return double(node.price);  // whatever is new is tried
            return level < node.maxLevel ? double(node.price * node.price * (level + 1)) : data_PriceInfo::kNotForSale;
        };
        if (manager.LockOf(node) == ZO_LaboratoryManager::Lock::None)
            offers.push_back({price, [&] { return manager.DoUpgrade(node.id, 1); }});
    }
    manager.Init();
    // Without a point to spend, the screen isn't opened.
    if (manager.LevelPoint() < 1) return;
    OpenScreen<PopupLaboratory> screen(player, GameplayEventType::OpenLaboratory);
    BuyCheapest(offers);
});

const Habit kKeepsPets("pets", Habit::Grow, 120, [](Player& player) {
    ZO_PetDragonSkillUpgradeManager& manager = ZO_GamePlay::petDragonSkillUpgradeManager;
    // A copy, so that sorting leaves the inventory's own order alone.
    std::vector<ZO_PetDragonSkillData> pets = ZO_PlayerData::petDragonSkillInventory.skillData;
    if (!manager.IsOpen() || pets.empty()) return;
    std::ranges::sort(pets, std::greater(), &ZO_PetDragonSkillData::id);
    OpenScreen<PopupPetDragonSkillList> screen(player, GameplayEventType::OpenPetDragon);
    for (int slot = 0; const ZO_PetDragonSkillData& pet : pets) {
        while (manager.DoEnchant(pet.id)) continue;
        // The slot moves on only when the pet was placed. If the second of three is refused, the
        // third is offered slot 1.
        slot += manager.DoPlace(pet.id, slot);
    }
});

}  // namespace

// Favourites alone get skill offers. A later call may begin the working copy again without
// spoiling earlier lists, because their lambdas keep table rows and ask the manager anew.
Offers MonsterSkillOffers(ItemType currency) {
    Stable().Init();
    Offers offers;
    for (const int id : Favourites()) AddSkillOffers(*data_MonsterInfo::Find(id), currency, offers);
    return offers;
}
