/*
 * Changes the pets, the artifacts and the laboratory in memory and then writes them by different
 * routes. Pets and laboratory go through Save; artifacts have a write of their own, which
 * RequireServiceSections guards. Changes to the laboratory also need the monster buffs worked out
 * again, so its commands end in saveLaboratory, which does both.
 */
#include "backend/AuthController.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/data/Json.h"
#include "records/GlobalStrings.h"
#include "records/tables/GameData.h"
#include "settings/developer/console/DevConsoleCommands.h"

// No upload carries the artifacts: as a rule only the service writes them.
static void WriteArtifactSection() {
    ZO_PlayerData::gamePlayData.device = AuthController::GetDeviceMark();
    // The whole inventory is sent as one section, so a command must finish its changes before it
    // calls this.
    ZO_PlayerData::UpdateUserData({{GlobalStrings::PLAYER_DATA_ARTIFACT, ToJson(ZO_PlayerData::artifactInventory)}},
                                  false);
}

// Pets share their table with other monsters. A row rated below Pet_C is refused just like an id
// without a row.
static void RequirePetId(int id) {
    const data_MonsterInfo* row = data_MonsterInfo::Find(id);
    CommandTable::Require(row && row->rating >= data_MonsterInfo::Rating::Pet_C, "there is no such pet");
}

// Pets, artifacts and the laboratory.
void DevConsoleCommands::AddCollections(CommandTable& table) {
    // References with static storage, because Add turns each lambda into a plain function pointer
    // and so the lambdas can't capture anything.
    static ZO_PetDragonInventory& pets = ZO_PlayerData::petDragonSkillInventory;
    static ZO_ArtifactInventory& artifacts = ZO_PlayerData::artifactInventory;
    static ZO_LaboratoryData& laboratory = ZO_PlayerData::laboratoryData;
    static constexpr auto saveLaboratory = [] {
        Save({.laboratoryData = true});
        ZO_BuffManager::UpdateBuffForMonsterLab(ZO_BuffManager::Specs::Refresh);
    };

    table.Add("AddPet", "id amount", "Gives spare copies of a pet", [](int id, int amount) {
        RequirePetId(id);
        const ZO_PetDragonSkillData* owned = pets.FindSkill(id);
        // The sum serves the checks alone; AddPetDragon is given the amount. A pet at level 0 with
        // 5 copies can't be given -5, whereas one at level 3 can, as its level remains.
        const int parts = PartsAfter(owned ? owned->parts : 0, amount);
        Require(parts > 0 || (owned && owned->lv > 0), "a pet without level and copies counts as lost data");
        pets.AddPetDragon({.id = id, .parts = amount});
        Save({.petDragonSkill = true});
    });
    table.Add("ChangePetLevel", "id level", "Gives a pet that level, 500 at most", [](int id, int level) {
        RequirePetId(id);
        // A pet that isn't owned gets a new record first, so that the search on the next line
        // finds one to write to. Levels out of range are moved to the nearest limit, not refused:
        // 0 becomes 1 and 900 becomes 500.
        if (!pets.FindSkill(id)) pets.AddPetDragon(ZO_PetDragonSkillData::NewPetDragonData(id));
        pets.FindSkill(id)->lv = std::clamp(level, 1, 500);
        Save({.petDragonSkill = true});
    });

    table.Add("ArtifactAll", "lv", "Gives every artifact at that level", [](Level lv) {
        RequireServiceSections();
        // The list is built anew from the table, so each artifact appears once, whatever was owned
        // before. The demand above has to come first, since a refusal doesn't bring the old list
        // back.
        artifacts.artifacts.clear();
        for (const data_ArtifactInfo& row : Tables().artifactInfoList) artifacts.artifacts.push_back({row.id, lv});
        WriteArtifactSection();
    });
    table.Add("ArtifactLevel", "id lv", "Sets an artifact's level", [](int id, Level lv) {
        RequireServiceSections();
        Found(artifacts.GetArtifactData(id), "artifact among those owned").level = lv;
        WriteArtifactSection();
    });

    table.Add("ResetLab", "[n]", "Empties the laboratory", [] {
        laboratory.monsterLabDataList.clear();
        saveLaboratory();
    });
    // The level is an int and not a Level, because a Level begins at 1 and a node may be set to 0.
    table.Add("SetLabLevel", "findId setLevel", "Sets the level of a node", [](int findId, int setLevel) {
        RequireWithin(setLevel, 0, Level::kHighest, "a node's level");
        laboratory.SetLevel(Found(data_monsterLapInfo::Find(findId), "node").id, setLevel);
        saveLaboratory();
    });
    table.Add("SetLabAllLevel", "setLevel", "Sets the level of every node", [](int setLevel) {
        RequireWithin(setLevel, 0, Level::kHighest, "a node's level");
        // Emptying the list first also drops nodes that the table doesn't list.
        laboratory.monsterLabDataList.clear();
        for (const data_monsterLapInfo& row : Tables().monsterLapInfoList) laboratory.SetLevel(row.id, setLevel);
        saveLaboratory();
    });
    table.Add("ResetLabLevel", "findId", "Takes a node back", [](int findId) {
        laboratory.SetLevel(Found(data_monsterLapInfo::Find(findId), "node").id, 0);
        saveLaboratory();
    });
}
