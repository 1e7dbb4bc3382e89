/*
 * Merges a gained pet into the list; a new one needs a row in the monster table.
 */
#include "records/saved/ZO_PetDragonInventory.h"

#include "records/tables/Monsters.h"

void ZO_PetDragonInventory::AddPetDragon(const ZO_PetDragonSkillData& pet) {
    if (ZO_PetDragonSkillData* owned = FindSkill(pet.id))
        owned->parts += pet.parts;
    else if (data_MonsterInfo::Find(pet.id))
        skillData.push_back(pet);
}
