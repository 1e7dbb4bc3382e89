// The hunter's levels, skills, costume, artifacts and runes.
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "hunter/artifacts/PopupArtifactManager.h"
#include "hunter/artifacts/Zo_ArtifactUpgradeManager.h"
#include "hunter/costumes/PopupCostumeList.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "hunter/runes/PopupRune.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "hunter/training/PopupHunterManager.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/OpenScreen.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Offer.h"

Offers HunterSkillOffers(ItemType currency) {
    // The offers outlive this function and ask the static manager anew each time, so a price
    // follows the skill's level between two purchases. Which skills are unlocked, however, is
    // settled here once, after Init.
    static Zo_HunterUpgradeManager& manager = ZO_GamePlay::hunterUpgradeManager;
    manager.Init();
    Offers offers;
    for (const data_SkillInfo& skill : Tables().skillInfoList) {
        if (manager.CurrencyOf(skill) != currency || !manager.IsUnlocked(skill)) continue;
        const int id = skill.id;
        offers.push_back(
            {[id] { return manager.GetHunterSkillEnchantPrice(id, manager.localHunterData.GetSkillLevel(id), 1); },
             [id] { return manager.DoEnchantSkill(id, 1); }});
    }
    return offers;
}

namespace {

Offers HunterLevelOffers() {
    using Manager = Zo_HunterUpgradeManager;
    static Manager& manager = ZO_GamePlay::hunterUpgradeManager;
    manager.Init();
    // The level is a reference into the static manager's localHunterData and not a copy, so the
    // same offer names a new price once the level has changed.
    const auto offer = [&](const int& level, bool (Manager::*raise)(int)) {
        return Offer{[&level] { return Manager::GetHunterSpecEnchantPrice(level, 1); },
                     [raise] { return (manager.*raise)(1); }};
    };
    return {offer(manager.localHunterData.lvAttack, &Manager::DoEnchantHunterAttack),
            offer(manager.localHunterData.lvHp, &Manager::DoEnchantHunterHp),
            offer(manager.localHunterData.lvDefense, &Manager::DoEnchantHunterDefense)};
}

const Habit kTrainsHunter("hunter", Habit::Grow, 0, [](Player& player) {
    // Hunter coins pay for monster skills as well. The limit for a hunter's skill is kSkillLead
    // times the next price among those, so that neither side takes all the coins.
    const double mostForSkill = kSkillLead * NextPrice(MonsterSkillOffers(ItemType::HunterCoin));
    const Offers levels = HunterLevelOffers(), skills = HunterSkillOffers(ItemType::HunterCoin),
                 superSkills = HunterSkillOffers(ItemType::WeaponEssence);
    const OpenScreen<PopupHunterManager> screen(player, GameplayEventType::OpenHunterManager);
    BuyCheapest(levels);
    BuyCheapest(skills, mostForSkill);
    BuyCheapest(superSkills);
});

// A line that hits harder or pays more stays; the others are changed.
bool IsKept(const ZO_Ability& line) {
    using enum PassiveType;
    // A line whose id has no row is not kept and is left to change.
    const data_AbilityInfo* ability = data_AbilityInfo::Find(line.id);
    return ability &&
           std::ranges::count(std::array{Ab_AttackPower, Ab_Gold_Stage, Ab_MonsterStone_Stage}, ability->passive) > 0;
}

// Keeps what is good, and answers whether there is something left to wish for.
bool LocksGoodLines(PopupCostumeList& screen) {
    const ZO_CostumeSlot& costume = *ZO_GamePlay::costumeabilityManager.GetCurSlot();
    size_t kept = 0;
    for (size_t i = 0; i < costume.abilities.size(); ++i) {
        // List item i belongs to ability i, and its lock is touched only when it has to change.
        Toggle& lock = *screen._costumeEnchantInfo->_costumeSpecListItems[i]->_toggle;
        const bool keeps = IsKept(costume.abilities[i]);
        if (lock.IsOn() != keeps) lock.Set(keeps);
        kept += keeps;
    }
    // There is more to wish for below the highest level or with fewer than three lines kept; at
    // the highest level with three kept the changes stop.
    return costume.lv < ZO_Constants::MAX_COSTUME_COUNT || kept < 3;
}

// Gem coins: a quarter of them changes the costume until it is as good as it gets, the rest digs for artifacts.
const Habit kChangesCostume("costume", Habit::Grow, 60, [](Player& player) {
    constexpr int kMostChanges = 6;
    Zo_CostumeAbilityManager& costumes = ZO_GamePlay::costumeabilityManager;
    // The sum spent is fixed at the start, as LookIn books this habit only after its deed; changes
    // made since are estimated at the current price. With an income of 4000, 900 spent and a price
    // of 50, the first change passes (900 < 1000) and so does the second (950), but the third
    // (1000) does not.
    const auto isWorthIt = [&, spent = player.ledger.Spending(ItemType::GemCoin, "costume")](double price,
                                                                                             int changes) {
        return Staging::CanPay(ItemType::GemCoin, price) &&
               spent + changes * price < player.ledger.Income(ItemType::GemCoin) / 4;
    };
    int rank = ZO_PlayerData::hunterData.costumeAbility.GetHighestLevel();
    // Asked before the screen is opened, so that it doesn't open when there is nothing to spend.
    if (!isWorthIt(Zo_CostumeAbilityManager::GetChangePrice(float(rank), 0), 0)) return;
    OpenScreen<PopupCostumeList> screen(player, GameplayEventType::OpenCostume);
    // The locks are set on each turn before the price is asked, because the price depends on them
    // and the last change may have drawn new lines.
    for (int changes = 0; screen && changes < kMostChanges && LocksGoodLines(*screen.operator->()); ++changes) {
        if (!isWorthIt(costumes.GetChangePrice(screen->_costumeEnchantInfo->Locks()), changes)) break;
        player.ReachInto("costume");
        screen.Call("OnClickCostumeEnchant");
        player.Wait(3);
        const int newRank = costumes.costumeAbility().GetHighestLevel();
        // The exchange hands back the rank before this change and stores the new one, so only a
        // rise is noted.
        if (newRank > std::exchange(rank, newRank)) player.Note(Format("costume {0}", newRank));
    }
});

const Habit kDigs("digging", Habit::Grow, 60, [](Player& player) {
    Zo_ArtifactUpgradeManager& manager = ZO_GamePlay::artifactUpgradeManager;
    manager.Init();
    if (!manager.CanPurchaseArtifact() || !Staging::CanPay(ItemType::GemCoin, manager.GetArtifactEnchantPrice(1)))
        return;
    OpenScreen<PopupArtifactManager> screen(player, GameplayEventType::OpenArtifact);
    screen.Call("OnClickPurchase");  // it offers as many as the coins pay for
    player.Wait(0.3);
    // Seeded when the question is already up and right before it is accepted, so that no frame in
    // between uses up random numbers. If no question has come, nothing is accepted.
    player.ReachInto("artifacts");
    if (ZO_Dialog* question = ZO_DialogManager::Instance()->GetController("PopupBulkArtifact"))
        question->FindHandler("OnClickAccept")({});
    player.Wait(2);
});

// Pieces that no plain rune needs for its next level are ground, and made into what the prime rune lacks.
void MakePrimePieces(Zo_RuneUpgradeManager& manager) {
    const data_RuneInfo& prime = *manager.GetCurPrimeRuneInfo();
    const double lacking = manager.GetEnchantPrice(prime) - Staging::Balance(prime.priceType);
    if (!manager.CheckUpgradePossible(prime) || lacking <= 0) return;
    std::map<ItemType, double> needed;
    // Summed by kind, as runes may share one: plain runes that need 30 and 20 of a piece leave 20
    // of 70 to grind.
    for (const data_RuneInfo& rune : Tables().runeInfoList)
        if (!manager.CheckPrimeRune(rune)) needed[rune.priceType] += manager.GetEnchantPrice(rune);
    for (const auto& [piece, count] : needed)
        if (const int spare = int(Staging::Balance(piece) - count); spare > 0)
            manager.DoDecomposition({{piece, spare}});
    // With 12 lacking and powder for 7.5, 7 are made: the fraction is dropped.
    const double makeable = Staging::Balance(ItemType::RunePowder) / Tables().constData.runeImproveCost;
    manager.DoCreate(int(std::min(lacking, makeable)));
}

const Habit kCarvesRunes("runes", Habit::Grow, 60, [](Player& player) {
    if (!AnyOpenScreen::IsUnlocked(GameplayEventType::OpenRune)) return;
    Zo_RuneUpgradeManager& manager = ZO_GamePlay::runeUpgradeManager;
    const OpenScreen<PopupRune> screen(player, GameplayEventType::OpenRune);
    const auto raise = [&](const data_RuneInfo& rune) { return manager.DoEnchant(rune); };
    // One raise per turn, as any_of stops at the first that works. That raise has changed what the
    // runes need next, so the spare pieces are worked out anew before another is tried. It ends
    // when no rune can be raised.
    do MakePrimePieces(manager);
    while (std::ranges::any_of(Tables().runeInfoList, raise));
});

}  // namespace
