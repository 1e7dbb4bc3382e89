/*
 * Turns the filled buckets into the specs that fights and incomes read, and tells the event hubs
 * when the player has grown. AfterGrowth is the way in after a commit: it refolds what that kind
 * of growth touches and then raises the events from a table. UpdateAll refills the sources first
 * and folds the three groups of specs last, so that each fold sees finished buckets. All of it
 * works on the one static _state, which MonsterSpecWith changes for a moment and puts back.
 */
#include "battle/buffs/ZO_BuffManager.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"

namespace {

using enum GameplayEventType;

// Who is told, by Growth::Kind. A fight that isn't reads the new specs at its next stage.
constexpr struct {
    // No leaves a hub untold, so a new kind of growth can fill just the columns that it needs.
    GameplayEventType fight, tutorial, guide, canvas;
} kNews[] = {
    {ChangeHunterLevel, No, EnchantHunter, No},                                   // Hunter
    {ChangeWeaponBuff, EnchantWeapon, EnchantWeapon, No},                         // Weapons
    {ChangeWeaponBuff, No, No, No},                                               // WeaponInHand
    {ChangeMonsterLevel, No, EnchantRune, No},                                    // Runes
    {ChangeMonsterLevel, EnchantMonster, EnchantMonster, CheckNoticeCollection},  // Monsters
    {No, RegisterCollectionDeck, No, No},                                         // Collections
    {No, No, DoneMedal, CheckNoticeCollection},                                   // Medals
    {No, No, EnchantPetDragon, No},                                               // Pets
    {No, No, EnchantLaboratory, UpdateCoinDia},                                   // Laboratory
    {ChangeWeaponBuff, SearchArtifact, No, No},                                   // Artifacts
    {ChangeWeaponBuff, ChangeCostume, ChangeCostume, No},                         // Costumes
};
// The kind is used as a bare index, so the rows must stand in the enum's order. With Costumes at
// 10 the table needs 11 rows; a kind added after Costumes needs its row here and a new last name
// in this check.
static_assert(std::size(kNews) == Growth::Costumes + 1);

template <class Hub>
void Tell(GameplayEventType news) {
    if (news != No) Hub::RaiseGameplayEvent(news);
}

}  // namespace

void ZO_BuffManager::AfterGrowth(Growth growth) {
    const auto& news = kNews[growth.kind];
    if (growth.applied) {
        // Must come before the news, because a listener may read the specs as soon as it hears. An
        // applied rune, for example, refills its bucket, folds, and only then raises
        // ChangeMonsterLevel.
        Refold(growth.kind);
        Tell<GamePlayHub>(news.fight);
    }
    Tell<TutorialHub>(news.tutorial);
    Tell<GuideMissionHub>(news.guide);
    Tell<CanvasHub>(news.canvas);
}

// Where two buckets change, the first is filled with Keep and the fold comes after the second, so
// no spec is made from one new and one old bucket.
void ZO_BuffManager::Refold(Growth::Kind kind) {
    switch (kind) {
        case Growth::Hunter: UpdateBuffForHunterSkill(Specs::Keep); return UpdateSpecForBattle();
        case Growth::Weapons:
        case Growth::WeaponInHand: return UpdateBuffForWeapon(Specs::Refresh);
        case Growth::Runes: return UpdateBuffForRune(Specs::Refresh);
        case Growth::Monsters: UpdateDeckCollectionBuff(Specs::Keep); return UpdateBuffForMonster(Specs::Refresh);
        case Growth::Collections: UpdateDeckCollectionBuff(Specs::Refresh); return UpdateSpecForMoney();
        // Only the bucket is refilled here; the bonus reaches the specs with the next fold.
        case Growth::Medals: return UpdateBuffForMedal(Specs::Keep);
        case Growth::Pets: return;  // they are in no bucket
        case Growth::Laboratory: return UpdateBuffForMonsterLab(Specs::Refresh);
        case Growth::Artifacts: return UpdateBuffForArtifact(Specs::Refresh);
        case Growth::Costumes: return UpdateBuffForCostumeAbility(Specs::Refresh);
    }
}

void ZO_BuffManager::UpdateAll() {
    UpdateBuffForWeapon(Specs::Keep);
    UpdateBuffForMonsterSkill(Specs::Keep);
    UpdateBuffForSoul(Specs::Keep);
    UpdateBuffForHunterSkin(Specs::Keep);
    UpdateBuffForDiploma();
    UpdateBuffForEvent(Specs::Keep);
    UpdateBuffForWorldBossSkill(Specs::Keep);
    UpdateBuffForHunterSkill(Specs::Keep);
    UpdateBuffForCostumeAbility(Specs::Keep);
    UpdateBuffForArtifact(Specs::Keep);
    UpdateBuffForRune(Specs::Keep);
    UpdateBuffForMonsterLab(Specs::Keep);
    UpdateDeckCollectionBuff(Specs::Keep);
    UpdateBuffForMonster(Specs::Keep);
    UpdateBuffForMedal(Specs::Keep);
    UpdateSpecForBattle();
    UpdateSpecForMonsterBattle();
    UpdateSpecForMoney();
}

// ---- from the buckets to the specs

void ZO_BuffManager::UpdateSpecForBattle() {
    // The field is a reference into the spec, so a const line of the table still writes there.
    for (const Bonus& bonus : HunterBonuses()) bonus.field = bonus.Value();
    // Whoever has not learned the second skill has no use for what strengthens it.
    if (bufHunterSkill.skill02Damage == 0) specHunterBattle.skill2DamageBuff = 0;
    UpdateHunterLevelData();  // the core bonuses of weapons are part of it
}

void ZO_BuffManager::UpdateHunterLevelData() { levelDataHunter = ZO_GamePlay::GetHunterLevelData(); }

void ZO_BuffManager::UpdateSpecForMonsterBattle() {
    for (const Bonus& bonus : MonsterBonuses()) bonus.field = bonus.Value();
    // The plain fold is the base for every role. Each round adds its role's share on top, moves
    // the result out and puts this copy back, so shares don't pile up from role to role and the
    // pets' spec is intact at the end.
    const ZO_Spec_Battle ofAll = specMonsterBattle;
    for (const auto& [spec, lab] : {std::pair{&specMonsterBattleMelee, &buffMonsterLab.melee},
                                    {&specMonsterBattleRange, &buffMonsterLab.range},
                                    {&specMonsterBattleTanker, &buffMonsterLab.tanker}}) {
        // The table's role sources refer to labOfRole, so it must hold this role's part before
        // they are read.
        _state.labOfRole = *lab;
        for (const Bonus& bonus : MonsterBonuses()) {
            float more = 0;
            for (const float& source : bonus.ofRole) more += source;
            // Added whatever the join is, which suits the table because its Product lines have no
            // role sources. With 0.5 from the plain sources, 0.2 from the laboratory and 0.1 from
            // runes, a role gets 0.8 and pets stay at 0.5.
            bonus.field += more;
        }
        *spec = std::exchange(specMonsterBattle, ofAll);
    }
}

ZO_Spec_Battle ZO_BuffManager::MonsterSpecWith(const ZO_Buff_Monster& passives, data_MonsterInfo::TeamRole teamRole) {
    // The whole state is kept, since the fold below overwrites all monster specs and labOfRole as
    // well as reading the two buckets changed here.
    const State real = _state;
    buffMonster = passives;
    buffMonsterSkill.Reset();
    UpdateSpecForMonsterBattle();
    // Has to be a copy: the getter returns a reference into _state, which the next line
    // overwrites.
    const ZO_Spec_Battle spec = GetSpecForMonsterBattle(teamRole);
    _state = real;
    return spec;
}

void ZO_BuffManager::UpdateSpecForMoney() {
    const int land = ZO_GamePlay::LandId(ZO_GamePlay::curStageId());
    // An empty land equals no number, so the first call after a Reset always looks the row up.
    // Later calls do so only when the land changes.
    if (land != _state.land) {
        _state.land = land;
        if (const data_LandInfo* row = data_LandInfo::Find(land, data_LandInfo::type::Land))
            _state.potenStoneProbability = row->probability;
    }

    ZO_Spec_Money& spec = specMoney;
    // Some fields have no line in the table. Without this, the stone amount of a subscription that
    // has ended would stay.
    spec.Reset();
    for (const Bonus& bonus : MoneyBonuses()) bonus.field = bonus.Value();
    // A boost of 0 counts as none, as multiplying by it would wipe out the chance. A chance of 0.1
    // with a boost of 1.5 becomes 0.15, and the total below takes it over.
    if (const float boost = ZO_GameData::GameContents.ps_DropBoost) spec.potenStoneChance *= boost;
    spec.total_chance_potenStone = spec.potenStoneChance;
    spec.total_chance_rouletteDrop = Tables().constData.rouletteDropRate * spec.total_mul_RouletteDrop;
    spec.total_chance_eggReward = Tables().constData.monsterEggMysteryDropRate;
    // The first subscription that leads to a blessing decides the amount; further ones are not
    // added.
    for (const ZO_TimeSubcribeProduct& owned : ZO_PlayerData::GetTimeSubscribe()) {
        const data_ShopProductInfo* product = data_ShopProductInfo::FindByProductId(owned.id);
        const data_SoulBuffInfo* blessing = product ? data_SoulBuffInfo::Find(product->commonData) : nullptr;
        if (!blessing) continue;
        spec.potenStoneAmount = data_PassiveData::ValueOf(blessing->passive);
        break;
    }
}

double ZO_BuffManager::GetHunterAttackPower() {
    const ZO_Spec_Battle& spec = specHunterBattle;
    const double attack = levelDataHunter.attackPoint;
    // The bonus is a share of the base, and the other two are factors: attack 100 with 0.5, 2 and
    // 1 gives 150 * 2 * 1 = 300. A factor still at 0 makes the result 0.
    return (attack + attack * spec.attackPower) * spec.soul_AttackPower * spec.event_AttackPower;
}

const ZO_Spec_Battle& ZO_BuffManager::GetSpecForMonsterBattle(data_MonsterInfo::TeamRole teamRole) {
    using enum data_MonsterInfo::TeamRole;
    switch (teamRole) {
        case MeleeDealer: return specMonsterBattleMelee;
        case RangeDealer: return specMonsterBattleRange;
        default: return specMonsterBattleTanker;
    }
}

const ZO_Buff_MonsterLabMonster& ZO_BuffManager::GetBuffMonsterLab(data_MonsterInfo::TeamRole teamRole) {
    using enum data_MonsterInfo::TeamRole;
    switch (teamRole) {
        case MainTanker: return buffMonsterLab.tanker;
        case MeleeDealer: return buffMonsterLab.melee;
        default: return buffMonsterLab.range;
    }
}
