#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/DiskTrouble.h"
#include "engine/data/SaveData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"
#include "services/Services.h"

namespace {

constexpr const char* kKey = "TAG_LOCAL_DATA";

// What the player has grown, as it is at one moment, to be compared with another.
struct GrowthTexts {
    std::string hunter = ToJson(ZO_PlayerData::hunterData);
    std::string monsters = ToJson(ZO_PlayerData::monsterInventory);
    std::string weapons = ToJson(ZO_PlayerData::weaponInventory);
    std::string battle = ToJson(ZO_PlayerData::battleData);
    std::string pets = ToJson(ZO_PlayerData::petDragonSkillInventory);
    std::string laboratory = ToJson(ZO_PlayerData::laboratoryData);
    std::string attendation = ToJson(ZO_PlayerData::attendationData);
    std::string battlePass = ToJson(ZO_PlayerData::battlePassData);

    ZO_ReservePacket ChangedSince(const GrowthTexts& before) const {
        return {.hunterData = hunter != before.hunter,
                .monsterInventory = monsters != before.monsters,
                .weaponInventory = weapons != before.weapons,
                .attendation = attendation != before.attendation,
                .battleData = battle != before.battle,
                .petDragonSkill = pets != before.pets,
                .battlePass = battlePass != before.battlePass,
                .laboratoryData = laboratory != before.laboratory};
    }
};

}  // namespace

// An unreadable copy is set aside, and the player goes on with what the backend has.
void ZO_PlayerData::LoadLocalData() {
    localData = {};
    SaveData::Load(kKey, localData);
}

void ZO_PlayerData::SaveLocalData() {
    if (_state.isMerged && !_state.isStopped && localData.owner == LocalDataOwner()) CopyToDevice();
    SaveData::Save(kKey, localData);
}

void ZO_PlayerData::SetAsideOthersLocalData() {
    if (localData.owner == LocalDataOwner() || localData.local_gamePlaydata.ver == 0) return;
    std::string owner = localData.owner;
    std::erase_if(owner, [](unsigned char c) { return !std::isalnum(c); });
    const std::string key = std::string(kKey) + "-" + owner;
    if (SaveData::Save(key, localData)) DiskTrouble::Report({DiskTrouble::SetAside, key + ".json"});
}

std::string ZO_PlayerData::LocalDataOwner() { return Services::Get().backend->titleId + playerId; }

void ZO_PlayerData::AddMissionData(int missionType, int count) {
    // Hours of kills make one entry. Those on their way to the backend are of an older version, and stay as they are.
    auto& journal = localData.local_missionData.localMissions;
    constexpr size_t kKinds = 64;  // room for all: a frame of the fight takes no memory
    journal.reserve(kKinds);
    for (ZO_LocalMission& mission : journal)
        if (mission.missionType == missionType && mission.ver == missionData.ver) {
            mission.count += count;
            return;
        }
    journal.push_back({missionType, count, missionData.ver});
}

void ZO_PlayerData::ForgetMissions(size_t count) {
    auto& journal = localData.local_missionData.localMissions;
    journal.erase(journal.begin(), journal.begin() + std::min(count, journal.size()));
    SaveLocalData();
}

// Every request to the backend holds the progress. So one whose progress is newer than the device copy's has all of
// that copy, and anything from other devices; else the copy is at least as new in everything.
void ZO_PlayerData::Thrmq() {
    _state.localWallet = {};
    ResetLocalWallet();
    const uint64_t arrived = gamePlayData.ver;
    if (localData.local_gamePlaydata.ver >= arrived) TakeDeviceCopy(arrived);
    reservePacket.mission = true;  // they count at all times
    _state.isMerged = true;
    _state.owesTimeAway = gamePlayData.gameSaveTime != 0;

    if (!hunterData.buffData.IsBuff(ZO_Constants::EVENT_BUFF_ID))
        hunterData.buffData.AddBuff({.buffId = ZO_Constants::EVENT_BUFF_ID});
    isGM |= gamePlayData.ghost;
}

void ZO_PlayerData::TakeDeviceCopy(uint64_t arrived) {
    const GrowthTexts uploaded;
    const ZO_HunterData& hunter = localData.local_hunterData;
    if (hunter.ver != 0 && hunter.ver >= hunterData.ver) hunterData = hunter;
    const ZO_MainStoryPlayData& progress = localData.local_gamePlaydata;
    if (progress.ver >= 2) gamePlayData.DeepCopy(progress);
    TakeMissions();
    const ZO_MonsterInventory& monsters = localData.local_monsterInventory;
    if (monsters.ver != 0 && monsters.ver >= monsterInventory.ver) monsterInventory.DeepCopy(monsters);
    const ZO_WeaponInventory& weapons = localData.local_weaponInventory;
    if (weapons.ver != 0 && weapons.ver >= weaponInventory.ver) weaponInventory.DeepCopy(weapons);
    const ZO_BattleData& battle = localData.local_battleData;
    if (battle.ver >= 2 && battle.ver >= battleData.ver) battleData = battle;
    const ZO_PetDragonInventory& pets = localData.local_petDragonSkillData;
    if (pets.ver >= 1 && pets.ver >= petDragonSkillInventory.ver) petDragonSkillInventory = pets;
    const ZO_LaboratoryData& laboratory = localData.local_laboratoryData;
    if (laboratory.ver >= 1 && laboratory.ver >= laboratoryData.ver) laboratoryData = laboratory;

    const GrowthTexts taken;
    reservePacket.Add(taken.ChangedSince(uploaded));
    TakeNotes(arrived);
    UpdatePlayerData();  // at once: the player may go on at another device
}

// The copies of older games have no missions, stamps and passes, only what was counted since the last upload. One whose
// answer was lost may have arrived: it then includes what was counted before.
void ZO_PlayerData::TakeMissions() {
    if (localData.local_missions.ver != 0) {
        missionData = localData.local_missions;
        attendationData = localData.local_attendation;
        battlePassData = localData.local_battlePass;
        return;
    }
    auto& journal = localData.local_missionData.localMissions;
    std::erase_if(journal, [](const ZO_LocalMission& mission) { return mission.ver < missionData.ver; });
    for (ZO_LocalMission& mission : journal) {
        missionData.AddMission(mission.missionType, mission.count);
        mission.ver = missionData.ver;
    }
}

void ZO_PlayerData::TakeNotes(uint64_t arrived) {
    for (const ZO_LocalNote& note : std::exchange(localData.notes, {})) {
        if (note.ver <= arrived) continue;
        if (note.function == "UpdateWT")
            BackendLine::TakeUpChange(note.arguments);
        else
            ZO_CloudScript::Repeat(note);
    }
}
