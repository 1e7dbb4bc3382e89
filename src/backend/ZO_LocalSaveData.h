#pragma once
#include "records/saved/ZO_AttendationData.h"
#include "records/saved/ZO_BattleData.h"
#include "records/saved/ZO_BattlePassData.h"
#include "records/saved/ZO_HunterData.h"
#include "records/saved/ZO_LaboratoryData.h"
#include "records/saved/ZO_LocalDay.h"
#include "records/saved/ZO_LocalEventData.h"
#include "records/saved/ZO_LocalNote.h"
#include "records/saved/ZO_LocalTimeAway.h"
#include "records/saved/ZO_MainStoryPlayData.h"
#include "records/saved/ZO_MissionData.h"
#include "records/saved/ZO_PetDragonInventory.h"
#include "records/saved/ZO_WeaponInventory.h"

// The device copy: the player's sections as they were at one moment, with what the backend may not have yet. It carries
// that over to the next sign-in, and belongs to one player, in one world, with one version of the game.
struct ZO_LocalSaveData {
    std::string owner;
    std::string version;
    ZO_MainStoryPlayData local_gamePlaydata;
    ZO_HunterData local_hunterData;
    ZO_LocalMissionData local_missionData;
    ZO_MonsterInventory local_monsterInventory;
    ZO_WeaponInventory local_weaponInventory;
    ZO_BattleData local_battleData;
    ZO_PetDragonInventory local_petDragonSkillData;
    ZO_LaboratoryData local_laboratoryData;
    ZO_MissionData local_missions;
    ZO_AttendationData local_attendation;
    ZO_BattlePassData local_battlePass;
    std::vector<ZO_LocalNote> notes;
    ZO_LocalRequest request;
    uint64_t arrived = 0;                        // the newest progress that the backend is known to have from here
    std::map<std::string, double> arrivedMoney;  // what its wallet then held
    std::vector<uint64_t> sent;  // the hash of each whose answer was lost since then: it may have arrived, too
    std::vector<ZO_LocalDay> days;
    ZO_LocalTimeAway timeAway;
    ZO_CostumeLockInfo local_costumeLockInfo;
    ZO_LocalEventData local_eventData;
    int tutorial = 0;
    int tutorialItemCount = 0;  // how far its present step is, if that counts
    int guideMission = 0;       // the last one that was done, claimed or not
    int newbieGrade = 0;
    FIELDS(owner, version, local_gamePlaydata, local_hunterData, local_missionData, local_monsterInventory,
           local_weaponInventory, local_battleData, local_petDragonSkillData, local_laboratoryData, local_missions,
           local_attendation, local_battlePass, notes, request, arrived, arrivedMoney, sent, days, timeAway,
           local_costumeLockInfo, local_eventData, tutorial, tutorialItemCount, guideMission, newbieGrade)

    // What of a timed buff is used up, by whichever side has counted further.
    float GetBuffUseTime(int buffId, float serverUseTime) const;

    // Empties the copy for an owner. Only the costume locks stay: they are a matter of taste.
    void MakeDefaultDeck(const std::string& newOwner, const std::string& newVersion);
    void ResetLocalData() { MakeDefaultDeck(owner, version); }
    // Empties a copy that is somebody else's, or an older version's, and answers false.
    bool CheckValidData(const std::string& wantedOwner, const std::string& wantedVersion);
};
