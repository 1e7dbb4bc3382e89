#pragma once
#include "records/ZO_Constants.h"
#include "records/saved/ZO_BuffInventory.h"
#include "records/saved/ZO_CostumeAbility.h"
#include "records/saved/ZO_DeckContainer.h"
#include "records/saved/ZO_MonsterInventory.h"

struct ZO_SkillData {
    int id = 0;
    int level = 0;
    FIELDS(id, level)
};

struct ZO_RuneData {
    int id = 0;
    int level = 0;  // of a prime rune: how often it was improved
    FIELDS(id, level)
};

// The section "HunterData". Other players read it, too: the two deck snapshots are there for them.
struct ZO_HunterData {
    int selectedWeaponID = ZO_Constants::WEAPON_DEAFAULT_HUNTER;
    int selectedCostumeID = 4001;  // from 5000 on a hunter skin
    int lvAttack = 1;
    int lvDefense = 1;
    int lvHp = 1;
    uint64_t ver = 0;
    ZO_CostumeAbility costumeAbility;
    std::vector<ZO_RuneData> runeDataList;
    std::vector<ZO_MonsterDeckData> deckData;    // main story
    std::vector<ZO_MonsterDeckData> deckDataWb;  // world boss
    std::vector<ZO_SkillData> skillDataList;
    ZO_BuffInventory buffData;
    ZO_DeckContainer deckContainer;
    ZO_DeckContainer petDeckContainer;
    FIELDS(selectedWeaponID, selectedCostumeID, lvAttack, lvDefense, lvHp, ver, costumeAbility, runeDataList, deckData,
           deckDataWb, skillDataList, buffData, deckContainer, petDeckContainer)

    ZO_SkillData* GetSkillData(int id) { return FindFirst(skillDataList, &ZO_SkillData::id, id); }
    const ZO_SkillData* GetSkillData(int id) const { return FindFirst(skillDataList, &ZO_SkillData::id, id); }
    int GetSkillLevel(int id) const {
        const ZO_SkillData* skill = GetSkillData(id);
        return skill ? skill->level : 0;
    }
    ZO_RuneData* GetRuneData(int id) { return FindFirst(runeDataList, &ZO_RuneData::id, id); }
    const ZO_RuneData* GetRuneData(int id) const { return FindFirst(runeDataList, &ZO_RuneData::id, id); }
};
