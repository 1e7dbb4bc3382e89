#include <cmath>

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"

namespace {

// Every strength is a base that grows with the level, raised to a power that grows with it, too.
double Power(float base, float exponent) { return std::pow(double(base), double(exponent)); }

// An exponent's growth: complete when the progress is 1.
float Grown(float whole, float progress) { return std::min(whole, progress * whole); }

float SkillValue(PassiveType type, int level) {
    const data_PassiveData* passive = data_PassiveData::Find(type);
    return passive ? data_MonsterSkillEnchantInfo::Calculate(level, passive->attributeValue) : 0;
}

int ArtifactLevel(PassiveType type) {
    return ZO_PlayerData::artifactInventory.GetArtifactLevel(data_ArtifactInfo::GetArtifactId(type));
}

// What grows with an enemy's level besides its strength.
void AddWildSkills(ZO_MonsterLevelData& data, float level, float skillBonus, float levelOfFullPenetration) {
    data.skillBonus = skillBonus;
    data.penetrationRate = ZO_Constants::MAX_MONSTER_PENETRATION * std::min(1.0f, level / levelOfFullPenetration);
    data.ccChance = std::max<float>(ZO_Constants::MONSTER_CROWDCONTROLIT_CHANCE_MIN,
                                    ZO_Constants::MONSTER_CROWDCONTROLIT_CHANCE_MAX *
                                        std::min(1.0f, level / ZO_Constants::WILD_MONSTER_MAX_LV_FOR_CC));
}

// Enemies of dungeons and the world boss: without the traits of their kind.
ZO_MonsterLevelData SideModeEnemy(const data_MonsterLevelData& row, const data_StepInfo& step, float level) {
    const data_ConstData& rules = Tables().constData;
    const ZO_GameContents& contents = ZO_GameData::GameContents;
    const float progress = level / rules.maxLvCoef;
    return {.hpPoint = Power(row.globalHp + level * row.hpCoeffi,
                             rules.hpECoeffiBonus * std::max(1.0f, level / rules.maxStageHpBonus) +
                                 (Grown(contents.lvECoeffi_h, progress) + (step.hp + row.hpECoeffi))),
            .attackPoint = Power(row.globalAp + level * row.apCoeffi,
                                 Grown(contents.lvECoeffi_a, progress) + (step.ap + row.apECoeffi)),
            .defensePoint = Power(row.globalAr + level * row.arCoeffi,
                                  Grown(contents.lvECoeffi_d, progress) + (step.ar + row.arECoeffi))};
}

int LevelLimit(data_MaxLevelInfo::Contetns contents, float expansion) {
    const data_MaxLevelInfo* row = data_MaxLevelInfo::Find(contents);
    return row ? row->RaisedBy(expansion) : 0;
}

}  // namespace

ZO_MonsterLevelData ZO_GamePlay::GetHunterLevelData() { return GetHunterLevelData(ZO_PlayerData::hunterData); }
ZO_MonsterLevelData ZO_GamePlay::GetEnemyLevelData() { return GetHunterLevelData(pvpEnemyData.hunterData); }

ZO_MonsterLevelData ZO_GamePlay::GetHunterLevelData(const ZO_HunterData& hunter) {
    const data_MonsterLevelData* row = data_MonsterLevelData::Find(Rating::Hunter);
    if (!row) return {};
    const data_ConstData& rules = Tables().constData;
    // Hunters duel by level alone: the opponent's weapons are not known, and must not be the player's.
    static const ZO_Spec_Battle kNoWeapons;
    const ZO_Spec_Battle& spec = gameMode == GameMode::Pvp ? kNoWeapons : ZO_BuffManager::specHunterBattle;
    const auto skill = [&](PassiveType type) { return hunter.GetSkillLevel(data_SkillInfo::GetSkillId(type)); };
    const auto growth = [&](int level) {
        return Grown(ZO_GameData::GameContents.lvECoeffiHunter, float(level) / rules.maxLvCoef);
    };

    ZO_MonsterLevelData data;
    data.attackPoint = Power(row->globalAp + (spec.coreAttack + row->apCoeffi) * hunter.lvAttack,
                             rules.coeffiSuperSkill_At * skill(PassiveType::Skill_Meditation) +
                                 (growth(hunter.lvAttack) + row->apECoeffi)) +
                       row->baseAp;
    data.defensePoint = Power(
        row->globalAr + (spec.coreDefense + row->arCoeffi) * hunter.lvDefense,
        rules.coeffiSuperSkill_Df * skill(PassiveType::Skill_Strength) + (growth(hunter.lvDefense) + row->arECoeffi));
    data.hpPoint =
        Power(row->globalHp + (spec.coreHp + row->hpCoeffi) * hunter.lvHp,
              rules.coeffiSuperSkill_Hp * skill(PassiveType::Skill_Immortal) + (growth(hunter.lvHp) + row->hpECoeffi)) +
        row->baseHp;
    if (const data_PassiveData* passive = data_PassiveData::Find(PassiveType::Skill_Penetration))
        data.penetrationRate =
            data_HunterSkillEnchantInfo::Calculate(skill(PassiveType::Skill_Penetration), passive->attributeValue);
    return data;
}

ZO_MonsterLevelData ZO_GamePlay::GetLevelDataHunterMonster(int monsterId, Rating rating,
                                                           const ZO_MonsterData* monster) {
    const data_MonsterLevelData* row = data_MonsterLevelData::Find(rating, data_MonsterLevelData::Team::Hunter);
    const data_MonsterInfo* info = data_MonsterInfo::Find(monsterId);
    if (!row || !info) return {};
    static const ZO_MonsterData kBeginner;
    if (!monster) monster = &kBeginner;
    const data_ConstData& rules = Tables().constData;
    const ZO_Spec_Battle& spec = ZO_BuffManager::GetSpecForMonsterBattle(info->teamRole);
    const int level = monster->GetBattleLevel();
    float growth = Grown(ZO_GameData::GameContents.lvECoeffi, float(level) / rules.maxLvCoef);
    if (rating == Rating::U) growth = std::max(growth, 0.5f);

    ZO_MonsterLevelData data;
    data.attackPoint =
        Power(row->globalAp + (row->apCoeffi + info->apCoeffi + spec.coreAttack) * level,
              rules.coeffiMonsterSuperSkill_At * ArtifactLevel(PassiveType::Artifact_MonsterSuperAttack) +
                  (growth + (row->apECoeffi + info->apECoeffi))) +
        row->baseAp;
    data.defensePoint =
        Power(row->globalAr + (row->arCoeffi + info->arCoeffi + spec.coreDefense) * level,
              rules.coeffiMonsterSuperSkill_Df * ArtifactLevel(PassiveType::Artifact_MonsterSuperDefence) +
                  (growth + (row->arECoeffi + info->arECoeffi)));
    data.hpPoint = Power(row->globalHp + (row->hpCoeffi + info->hpCoeffi + spec.coreHp) * level,
                         rules.coeffiMonsterSuperSkill_Hp * ArtifactLevel(PassiveType::Artifact_MonsterSuperHealth) +
                             (growth + (row->hpECoeffi + info->hpECoeffi))) +
                   row->baseHp;

    if (monster->skLv >= 1) {
        const data_PassiveData* buff =
            info->skillType == data_MonsterInfo::SkillType::Buff ? data_PassiveData::Find(info->buffType) : nullptr;
        if (info->skillType != data_MonsterInfo::SkillType::Buff)
            data.skillBonus = SkillValue(PassiveType::Monster_SkillEnchant, monster->skLv);
        else if (buff)
            data.skillBonus = buff->CalculateForMonsterBuffSkill(monster->skLv);
    }
    if (monster->skScLv >= 1) data.skill02Bonus = SkillValue(PassiveType::Monster_Skill02Enchant, monster->skScLv);
    if (monster->ptLv >= 1)
        data.penetrationRate = SkillValue(
            info->rating == Rating::U ? PassiveType::Monster_SkillPenetrationU : PassiveType::Monster_SkillPenetration,
            monster->ptLv);
    data.ccChance = ControlChance(monster->ccLv);
    return data;
}

float ZO_GamePlay::ControlChance(int level) {
    const data_PassiveData* control = data_PassiveData::Find(PassiveType::Monster_SkillCrowdControl);
    return control && level >= 2 ? control->CalculateCrowdControl(level) : 0;
}

// A pet's strength is in its skills.
ZO_MonsterLevelData ZO_GamePlay::GetLevelDataHunterPetDragon(int /*monsterId*/) {
    return {.hpPoint = 1, .attackPoint = 1, .defensePoint = 1, .skillBonus = 1};
}

ZO_MonsterLevelData ZO_GamePlay::GetLevelDataWildMonster(int monsterId, Rating rating, int stageId, bool isBossWave) {
    const data_ConstData& rules = Tables().constData;
    const ZO_GameContents& contents = ZO_GameData::GameContents;
    const int stage = std::min(rules.maxStage, stageId);
    const data_MonsterLevelData* row = data_MonsterLevelData::Find(rating, data_MonsterLevelData::Team::Wild);
    const data_MonsterInfo* info = data_MonsterInfo::Find(monsterId);
    const data_StepInfo* step = data_StepInfo::Find(stage / ZO_Constants::MAX_STAGE_IN_REGION);
    if (!row || !info || !step) return {};
    const float level = std::max(1, stage), progress = level / rules.maxLvCoef;
    const double boss = stage > 19 && isBossWave ? contents.bsBoss : 1;  // the first two bosses are for beginners

    ZO_MonsterLevelData data;
    data.attackPoint =
        boss * (Power(row->globalAp + (row->apCoeffi + 0.5f * info->apCoeffi) * level,
                      Grown(contents.lvECoeffi_a, progress) + (step->ap + (row->apECoeffi + 0.5f * info->apECoeffi))) +
                row->baseAp);
    data.defensePoint =
        boss * Power(row->globalAr + (row->arCoeffi + 0.5f * info->arCoeffi) * level,
                     Grown(contents.lvECoeffi_d, progress) + (step->ar + (row->arECoeffi + 0.5f * info->arECoeffi)));
    data.hpPoint =
        boss *
        (Power(row->globalHp + (row->hpCoeffi + 0.5f * info->hpCoeffi) * level,
               rules.hpECoeffiBonus * std::max(1.0f, level / rules.maxStageHpBonus) +
                   (Grown(contents.lvECoeffi_h, progress) + (step->hp + (row->hpECoeffi + 0.5f * info->hpECoeffi)))) +
         row->baseHp);
    AddWildSkills(data, level, 2.5f * std::min(1.0f, level / ZO_Constants::WILD_MONSTER_MAX_LV_FOR_SKILL_DAMAGE),
                  rules.maxStagePenetration);
    return data;
}

ZO_MonsterLevelData ZO_GamePlay::GetLevelDataDungeonMonster(Rating rating, int dungeonLevel) {
    const data_MonsterLevelData* row = data_MonsterLevelData::Find(rating, data_MonsterLevelData::Team::Wild);
    const data_StepInfo* step = data_StepInfo::Find(dungeonLevel);
    if (!row || !step) return {};
    const float level = dungeonLevel == 1 ? 50 : dungeonLevel * 100.0f;
    ZO_MonsterLevelData data = SideModeEnemy(*row, *step, level);
    AddWildSkills(data, level, 2 * std::min(1.0f, level / ZO_Constants::WILD_MONSTER_MAX_LV_FOR_SKILL_DAMAGE),
                  Tables().constData.maxStagePenetration);
    return data;
}

ZO_MonsterLevelData ZO_GamePlay::GetLevelDataWorldBossMonster(Rating rating, int worldBossLevel) {
    const data_MonsterLevelData* row = data_MonsterLevelData::Find(rating, data_MonsterLevelData::Team::Wild);
    const data_StepInfo* step = data_StepInfo::Find(worldBossLevel);
    if (!row || !step) return {};
    const float level = worldBossLevel * 100.0f;
    ZO_MonsterLevelData data = SideModeEnemy(*row, *step, level);
    AddWildSkills(data, level, 3, ZO_Constants::WORLD_BOSS_MAX_LV_FOR_PENETRATION);
    return data;
}

int ZO_GamePlay::GetExp() {
    const data_ConstData& rules = Tables().constData;
    const float base = rules.monsterExp + rules.stageExpRate * LandId(_curStageId);
    return int(base + ZO_BuffManager::buffArtifact.hunterExpBonus * rules.monsterExp);
}

int ZO_GamePlay::GetMonsterExpendLevel() {
    return LevelLimit(data_MaxLevelInfo::Contetns::MonsterLevel,
                      ZO_BuffManager::buffMonsterLab.common.monsterLab_expandMonsterLevel);
}

int ZO_GamePlay::GetPetExpendLevel() {
    return LevelLimit(data_MaxLevelInfo::Contetns::PetDragon,
                      ZO_BuffManager::buffMonsterLab.common.monsterLab_expandPetLevel);
}

int ZO_GamePlay::GetMonsterExpendCurUpgradeLevel() {
    const data_MonsterEnchantInfo* row = data_MonsterEnchantInfo::Find(data_MonsterEnchantInfo::EnchantGrade::U);
    const int expansion = int(ZO_BuffManager::buffMonsterLab.common.monsterLab_expandMonsterLevel);
    return row ? std::min(expansion, int(row->upgradeLevel)) : 0;
}

float ZO_GamePlay::GetDungeonBattleTime(const data_DungeonInfo& dungeon) {
    return dungeon.battleTime + ZO_BuffManager::buffArtifact.dungeonAddTime;
}
