/*
 * The pet cool time bonus grows up to level 10: at 0.5 a level, level 12 gives 5.
 */
#include "records/tables/ConstData.h"

float data_ConstData::GetPetDragonSkillCoolTimeBonus(int level) const {
    return PetCoolTimeBonusPerLevel * std::min(10, level);
}
