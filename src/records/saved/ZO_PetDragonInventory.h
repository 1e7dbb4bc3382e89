#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

// A pet that the player owns. It has a level or a spare copy at all times.
struct ZO_PetDragonSkillData {
    int id = 0;
    int lv = 0;  // a pet flies from level 1 on
    int parts = 0;
    FIELDS(id, lv, parts)

    static ZO_PetDragonSkillData NewPetDragonData(int petId) { return {.id = petId, .parts = 1}; }
};

// The section "Pet".
struct ZO_PetDragonInventory {
    int ver = 0;
    std::vector<ZO_PetDragonSkillData> skillData;
    FIELDS(ver, skillData)

    ZO_PetDragonSkillData* FindSkill(int id) { return FindFirst(skillData, &ZO_PetDragonSkillData::id, id); }
    const ZO_PetDragonSkillData* FindSkill(int id) const {
        return FindFirst(skillData, &ZO_PetDragonSkillData::id, id);
    }

    // A pet that is owned already only adds its spare copies. Unknown ids are ignored.
    void AddPetDragon(const ZO_PetDragonSkillData& pet);
};
