/*
 * Adds to the common fighter what the hunter has of its own: battle specs, changeable weapon and
 * costume, voices, and a second skill charged by attacks. CheckAttack tries the first skill, then
 * the charged one, then a normal attack. Blows raise the attack count on their beat and the second
 * skill resets it; CountAttacks passes every change on to BotAttack and the card.
 */
#include "battle/combat/BotHunter.h"

#include "backend/ZO_PlayerData.h"
#include "battle/attacks/Effects.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/platform/Platform.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"
#include "settings/AudioManager.h"

using AttackType = BotAttack::AttackType;

static bool Chance(float chance) { return Platform::Get().random.Float() < chance; }

void BotHunter::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData, const ZO_Spec_Battle* battleSpec,
                     const ZO_BotSpecData* botSpec, BotStatus* botStatus) {
    Bot::Init(botData, levelData, battleSpec, botSpec, botStatus);
    // Must follow Bot::Init, which empties _stats and would wipe out the folded spec.
    if (battleSpec) UpdateDataBattleSpec(*battleSpec);
    if (botSpec) {
        ChangeWeapon(botSpec->selectedWeapon);
        ChangeCostume(botSpec->selectedCostume);
    }
    const int needed = monsterInfo()->skillChargeCount;
    CountAttacks(int(needed - _botAttack->firstSkillCooltimeBonus * needed));
}

ZO_MonsterLevelData BotHunter::GetLevelData() const {
    return GetBotType() == BotType::HunterEnemy ? ZO_GamePlay::GetEnemyLevelData() : ZO_BuffManager::levelDataHunter;
}

void BotHunter::UpdateDataBattleSpec(const ZO_Spec_Battle& spec) {
    const ZO_MonsterLevelData level = GetLevelData();
    SetSpec(FoldHunter(*monsterInfo(), level, spec), level, spec);
    _stats.hpVampBonus = spec.hpVamp;
}

void BotHunter::OnUpdateBattleSpec() {
    // A stopped or dead hunter ignores changes of spec.
    if (isPlaying()) UpdateDataBattleSpec(ZO_BuffManager::specHunterBattle);
}

void BotHunter::OnHandleChangeWeapon() { ChangeWeapon(ZO_PlayerData::hunterData.selectedWeaponID); }
void BotHunter::OnHandleChangeCostume() { ChangeCostume(ZO_PlayerData::hunterData.selectedCostumeID); }

void BotHunter::ChangeWeapon(int weaponId) {
    if (const data_WeaponInfo* row = data_WeaponInfo::Find(weaponId)) skinSkeleton->puppet.Wear(row->weaponRes);
}

void BotHunter::ChangeCostume(int costumeId) {
    // Generic because the two tables have different row types; both need skinId and gender. An
    // unknown id leaves the look as it is.
    const auto wear = [this](const auto* row) {
        if (!row) return;
        skinSkeleton->puppet.Wear(row->skinId);
        _gender = row->gender;
        // The cast is unchecked: a hunter's object must carry a BotAttackHunter.
        static_cast<BotAttackHunter*>(_botAttack)->SetHunterInfo(_gender);
    };
    // The thousands choose the table: 4012 / 1000 is 4, a costume, and 5003 / 1000 is 5, a hunter
    // skin. Other ids change nothing.
    if (costumeId / 1000 == 4) wear(data_CostumeInfo::Find(costumeId));
    if (costumeId / 1000 == 5) wear(data_HunterSkinInfo::Find(costumeId));
}

// ---- attacks

void BotHunter::CheckAttack() {
    if (!BeginAttack()) return;
    if (_botAttack->AllowSkil())
        DoSkill_01();
    else if (_botAttack->AllowChargeSkil())
        DoSkill_02();
    else
        DoNormalAttack();
}

void BotHunter::DoNormalAttack() {
    _botAttack->Action(AttackType::Normal);
    // Read after Action, so that sound and clip follow the state of the blow just begun.
    const bool isCritical = _botAttack->damageState() & DamageState::Critical;
    AudioManager::PlaySound(isCritical ? "Hunter_CriticalAttack_Whoosh" : std::string_view(monsterInfo()->attackSfx));
    anim->SetTrigger(isCritical ? "attack_02" : "attack_01");
    if (!Chance(0.16f)) return;
    if (Chance(0.5f))
        Speak("Tovik_Attack01", "Tovik_Attack01_Male");
    else
        Speak("Tovik_Attack02", "Tovik_Attack02_Male");
}

void BotHunter::DoSkill_01() {
    if (Chance(0.5f)) Speak("SKill_DragonCharge_Prepare", "SKill_DragonCharge_Prepare_Male");
    Bot::DoSkill_01();
}

void BotHunter::DoSkill_02() {
    if (Chance(0.5f)) Speak("SKill_DragonCharge_Prepare", "SKill_DragonCharge_Prepare_Male");
    Object* flash = ShowEffect("BigBang", _botAttack->checkPoint->Position(), false, 0.6f);
    if (flash) flash->SetScale(_size);
    AudioManager::PlaySound("Skill_HalfMoon");
    SetEnemyState(ENEMYSTATE::SKILL);
    _botAttack->Action(AttackType::Skill02);
    anim->SetTrigger("skill_02");
}

void BotHunter::Speak(std::string_view female, std::string_view male) const {
    AudioManager::PlaySound(_gender == data_CostumeInfo::Gender::Male ? male : female);
}

// ---- the charge of the second skill

void BotHunter::CountAttacks(int count) {
    // The count is held in three places; change it only through here, or they drift apart.
    _attackCount = count;
    _botAttack->UpdateSkillChargeCount(count);
    if (_botStatus) _botStatus->UpdateSkillCharge(float(count));
}

void BotHunter::OnAnim_Attack01_Bit() {
    // Counted on the beat rather than at the start, so an attack broken off before it lands adds
    // no charge.
    CountAttacks(_attackCount + 1);
    Bot::OnAnim_Attack01_Bit();
}

void BotHunter::OnAnim_Attack02_Bit() {
    CountAttacks(_attackCount + 1);
    Bot::OnAnim_Attack02_Bit();
}

void BotHunter::OnAnim_Skill02_Bit() {
    // Likewise the charge is spent only when the skill reaches its beat.
    CountAttacks(0);
    Bot::OnAnim_Skill02_Bit();
}

// Only the first target of a hit, and what burns, gives health back.
void BotHunter::OnReceiveDamageNotify(int damagedSort, double damage) {
    // Damage can be reported after the hunter's death, and it must not give health back then.
    if (!isDead() && damagedSort < 1 && _stats.hpVampBonus > 0) DoHpVamp(damage);
}
