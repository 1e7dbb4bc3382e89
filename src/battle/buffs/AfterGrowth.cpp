/*
 * Passes on the news that the player has grown. The kind picks a row of kNews, which names the
 * event for each of four hubs, and a case of Refold, which renews the matching buffs. Refolding
 * and the news to the fight happen only for growth that was applied, in that order; the other hubs
 * are told either way.
 */
#include "battle/buffs/AfterGrowth.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"

namespace {

using enum GameplayEventType;

// Who is told, by Growth::Kind. A fight that isn't reads the new specs at its next stage.
constexpr struct {
    // Where a column holds No, Tell skips that hub.
    GameplayEventType fight, tutorial, guide, canvas;
} kNews[] = {
    {ChangeHunterLevel, No, EnchantHunter, No},                                   // Hunter
    {ChangeWeaponBuff, EnchantWeapon, EnchantWeapon, No},                         // Weapons
    {ChangeWeaponBuff, No, No, No},                                               // WeaponInHand
    {ChangeMonsterLevel, No, EnchantRune, No},                                    // Runes
    {ChangeMonsterLevel, EnchantMonster, EnchantMonster, CheckNoticeCollection},  // Monsters
    {No, RegisterCollectionDeck, No, No},                                         // Collections
    {No, No, DoneMedal, No},                                                      // Medals
    {No, No, EnchantPetDragon, No},                                               // Pets
    {No, No, EnchantLaboratory, UpdateCoinDia},                                   // Laboratory
    {ChangeWeaponBuff, SearchArtifact, No, No},                                   // Artifacts
    {ChangeWeaponBuff, No, ChangeCostume, No},                                    // Costumes
};
// Catches a missing or surplus row as long as Costumes is the last kind. It can't notice two rows
// that have changed places, so keep them in the order of Growth::Kind.
static_assert(std::size(kNews) == Growth::Costumes + 1);

void Refold(Growth::Kind kind) {
    using Buffs = ZO_BuffManager;
    constexpr Buffs::Specs kAndSpecs = Buffs::Specs::Refresh;
    switch (kind) {
        case Growth::Hunter: return Buffs::UpdateBuffForHunterSkill(kAndSpecs);
        case Growth::Weapons:
        case Growth::WeaponInHand: return Buffs::UpdateBuffForWeapon(kAndSpecs);
        case Growth::Runes: return Buffs::UpdateBuffForRune(kAndSpecs);
        case Growth::Monsters:
            // Folded first and with Keep, because the call after it asks for Refresh; that way the
            // specs are refreshed once, with both folds done.
            Buffs::UpdateDeckCollectionBuff(Buffs::Specs::Keep);
            return Buffs::UpdateBuffForMonster(kAndSpecs);
        case Growth::Collections: Buffs::UpdateDeckCollectionBuff(kAndSpecs); return Buffs::UpdateSpecForMoney();
        // Medals are the one kind that is folded without asking for fresh specs.
        case Growth::Medals: return Buffs::UpdateBuffForMedal(Buffs::Specs::Keep);
        case Growth::Pets: return;  // they are in no bucket
        case Growth::Laboratory: return Buffs::UpdateBuffForMonsterLab(kAndSpecs);
        case Growth::Artifacts: return Buffs::UpdateBuffForArtifact(kAndSpecs);
        case Growth::Costumes: return Buffs::UpdateBuffForCostumeAbility(kAndSpecs);
    }
}

template <class Hub>
void Tell(GameplayEventType news) {
    if (news != No) Hub::RaiseGameplayEvent(news);
}

}  // namespace

void AfterGrowth(Growth growth) {
    // Growth::Runes, for example, picks the row where the fight hears ChangeMonsterLevel, the
    // guide EnchantRune, and the other two nothing.
    const auto& news = kNews[growth.kind];
    if (growth.applied) {
        Refold(growth.kind);
        Tell<GamePlayHub>(news.fight);
    }
    Tell<TutorialHub>(news.tutorial);
    Tell<GuideMissionHub>(news.guide);
    Tell<CanvasHub>(news.canvas);
}
