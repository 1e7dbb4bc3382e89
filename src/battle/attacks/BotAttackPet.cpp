/*
 * Casts a pet's skill and spreads its results: theft, damage to enemies and help for its own side.
 * Init finds the skill record, works the pet's level into _skillLevelData and prepares
 * _damageData. Each handler then shows the effect and calls OnSkill_Bit, which builds one set of
 * skill data for all branches. The level data can be refreshed between casts, but
 * _hunterAttackPower is read in Init alone.
 */
#include "battle/attacks/BotAttackPet.h"

#include "backend/ZO_PlayerData.h"
#include "battle/attacks/BattleHubs.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/Spell.h"
#include "battle/scenery/effects/FxMoneyDrop.h"
#include "engine/platform/Platform.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"
#include "settings/AudioManager.h"

using SkillEffect = data_MonsterInfo::SkillEffect;

void BotAttackPet::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData) {
    BotAttack::Init(botData, levelData);
    Random& random = Platform::Get().random;
    // Takes up to half a unit off the reach: 8 with a bonus of 1 ends between 8.5 and 9.
    _radiusCheck = Row().radiusCheck + botData.addDetectDistance - random.Float(0, 0.5f);
    // Has to be found before UpdateSkillLevelData, which does nothing without it. It may stay
    // null, and then both skill handlers return at once.
    _skillInfo = data_PetSkillInfo::Find(Row().skillId);
    _hunterAttackPower = ZO_BuffManager::GetHunterAttackPower();
    UpdateSkillLevelData();

    // Needs the coolTime just filled in, and never goes below 12 seconds: 9 becomes 12, 20 stays
    // 20. UpdateSkillLevelData itself doesn't touch _skillCoolTime, so a later refresh alone
    // doesn't shorten the wait.
    _skillCoolTime = std::max(12.f, _skillLevelData.coolTime);
    if (Time::now > 30 && (_isHunterTeam || ZO_GamePlay::gameMode == ZO_GamePlay::GameMode::Pvp))
        firstSkillCooltimeBonus = random.Float(0.54f, 0.92f);
    // Dates the last cast back, so that part of the wait counts as spent. At time 100, with a
    // cooldown of 20 and a bonus of 0.7, it becomes 86 and 6 seconds remain. The floor keeps it
    // from going below 0 early on.
    _lastSkill = std::max(0.0, Time::now - _skillCoolTime * firstSkillCooltimeBonus);

    // These fields are the same for every cast, so they are set once; HitEnemies fills in only
    // damage and skillDamage.
    _damageData->tribe = data_MonsterInfo::TribeType::None;
    _damageData->dealerIndex = -1;
    _damageData->penetration = ZO_Constants::MAX_MONSTER_PENETRATION;
    _damageData->criticalDamageBonus = 1;
    _damageData->weaponType = ZO_MonsterDamageData::WeaponType::PetSkill;
    _damageData->damageState = DamageState::None;
}

// The pet's level makes its skill stronger; the level of the pet draws makes it quicker.
void BotAttackPet::UpdateSkillLevelData() {
    const ZO_PetDragonSkillData* pet = ZO_PlayerData::petDragonSkillInventory.FindSkill(Row().monsterId);
    // Without either record the level data stays as it was.
    if (!pet || !_skillInfo) return;
    _skillLevelData = {.skillId = _skillInfo->id,
                       .type = int(_skillInfo->passive),
                       .skillLevel = pet->lv,
                       .coolTime = _skillInfo->CalcCooltime(ZO_PlayerData::GetGachaLevel(GachaCategory::Pet)),
                       .duration = _skillInfo->CalcDuration(pet->lv),
                       .option2 = _skillInfo->CalcOption2(pet->lv),
                       .option3 = _skillInfo->CalcOption3(pet->lv),
                       .option4 = _skillInfo->CalcOption4(pet->lv)};
}

// What it deals follows from the hunter's strength, and is never critical: there is nothing to roll.
void BotAttackPet::Action(AttackType attackType) { Lock(attackType); }

void BotAttackPet::OnAnim_Skill01_Bit() {
    if (!_skillInfo) return;
    Vec3 place = shootingPoint->Position();
    if (const auto hits = Cast(1); !hits.empty()) {
        const Bot* first = BotOf(hits[0]);
        // One unit above the first target's hitting point. If the first hit is no Bot the casting
        // point serves, and with no hits at all the shooting point from above.
        place = first ? first->hittingPoint->Position() + Vec3(0, 1) : castingPoint->Position();
    }
    DoShowSkillEffect(place);
    OnSkill_Bit();
}

void BotAttackPet::OnAnim_Skill02_Bit() {
    if (!_skillInfo) return;
    DoShowSkillEffect(castingPoint->Position());
    OnSkill_Bit();
}

void BotAttackPet::DoShowSkillEffect(Vec3 position) {
    AudioManager::PlaySound(Row().skillSfx);
    // A missing template costs only the picture; the sound and the hub call still happen.
    if (Object* effect = Pool::SpawnFrom(GlobalStrings::POOL_PET_SKILL, Row().bulletSkill01)) {
        effect->SetPosition(position);
        Pool::Despawn(*effect, _skillInfo->effectPlayTime);
    }
    AllButDuel::ShowSkill();
}

void BotAttackPet::OnSkill_Bit() {
    // HelpTeam rolls from 0 to 100, so option4, a fraction, is scaled to match: 0.35 becomes 35.
    const ZO_MonsterSkillData skill{.skillEffect = int(_skillInfo->skillEffect),
                                    .skillCoef = _skillLevelData.option2,
                                    .skillChance = _skillLevelData.option4 * 100,
                                    .skillDuration = _skillLevelData.duration,
                                    .animationSpeed = _skillInfo->animationSpeed};
    // The branches don't exclude each other: one cast may steal, hit and help. Pet_Heal is the one
    // passive that hits no enemies.
    if (_skillInfo->selfEffect) Steal(skill);
    if (_skillInfo->passive != PassiveType::Pet_Heal) HitEnemies(skill);
    if (_skillInfo->targetLayer == "Player") HelpTeam(skill);
}

void BotAttackPet::HitEnemies(const ZO_MonsterSkillData& skill) {
    // With a hunter's power of 1000 and an option3 of 2.5, damage is 2500 while skillDamage stays
    // 1000.
    _damageData->damage = _hunterAttackPower * _skillLevelData.option3;
    _damageData->skillDamage = _hunterAttackPower;
    DamageData hit{.damageData = _damageData};
    // Theft and help for the team are no spells: they must not end the one that lies on an enemy.
    if (Spell::Of(_skillInfo->skillEffect).effect != SkillEffect::No) hit.skillData = skill;
    const Vec2 start = checkPoint->Position().Flat();
    std::array<Bot*, 32> targets;  // gathered first: a death may begin the next wave, and another cast
    // A skill for many stops at 32 targets, the size of the array; any other takes the first hit
    // that is a Bot.
    const size_t most = _skillInfo->multiTarget ? targets.size() : 1;
    size_t count = 0;
    for (const Hit& found : Physics::CastAll(start, start + _direction * _radiusCheck, _targetLayer))
        if (Bot* target = BotOf(found); target && count < most) targets[count++] = target;
    // The slots past count were never filled, so the loop must not reach them.
    for (Bot* target : std::span(targets).first(count)) target->TakeDamage(hit);
}

void BotAttackPet::HelpTeam(const ZO_MonsterSkillData& skill) {
    constexpr float kBeside = 2 * ZO_Constants::SPAWN_MONSTER_CAMERA_WIDTH_HALF;
    const Vec2 start = checkPoint->Position().Flat();
    bool isAnnounced = false;
    // Reaches past both ends of the pet's own range. Facing right with a reach of 8, it runs from
    // kBeside behind the check point to 8 + kBeside ahead.
    for (const Hit& h : Physics::CastAll(start - Vec2{kBeside, 0}, start + _direction * _radiusCheck + Vec2{kBeside, 0},
                                         _ourTeamLayer)) {
        Bot* friendly = BotOf(h);
        if (!friendly || friendly->monsterInfo()->tribe == data_MonsterInfo::TribeType::Hunter) continue;
        if (_skillInfo->targetRole != data_MonsterInfo::TeamRole::ALL &&
            _skillInfo->targetRole != friendly->monsterInfo()->teamRole)
            continue;
        // Rolled anew for each friend, so a cast may help some and miss others. The comparison is
        // strict: a chance of 0 helps nobody.
        if (!(skill.skillChance > Platform::Get().random.Float(0, 100))) continue;
        // The exchange lets the news out once per cast, and only when somebody has passed the
        // roll.
        if (_skillInfo->isBuff && !std::exchange(isAnnounced, true)) AnnounceBuff();
        friendly->TakeTeamSkill(skill);
    }
}

void BotAttackPet::AnnounceBuff() const {
    if (const ZO_PetDragonSkillData* pet = ZO_PlayerData::petDragonSkillInventory.FindSkill(Row().monsterId))
        AllButDuel::Raise(GameplayEventType::ActivePetSkillBuff, int(_skillInfo->passive), pet->lv);
}

void BotAttackPet::Steal(const ZO_MonsterSkillData& skill) {
    const auto effect = static_cast<SkillEffect>(skill.skillEffect);
    // Called for any skill with selfEffect, so effects other than the two thefts leave here.
    if (effect != SkillEffect::Pet_TheftGold && effect != SkillEffect::Pet_TheftMonsterStone) return;
    const bool isGold = effect == SkillEffect::Pet_TheftGold;
    FxMoneyDrop::DoSpawn(isGold ? FxMoneyDrop::DropType::MoneyGold : FxMoneyDrop::DropType::MoneyMonsterStone,
                         shootingPoint->Position() - Vec3(0, 2.8f), 100);
    ZO_GamePlay::RequestPetSkillTheftMoney(isGold ? ItemType::Gold : ItemType::MonsterStone, skill.skillCoef);
}
