#pragma once
#include "records/saved/ZO_AdventureData.h"

// What was done once and for all. Two are the present tutorial step's and guide mission's, until that is claimed, and
// the last one is today's: a battle against the world boss was cut short and given back.
ENUM(ZO_PlayRecord, ActiveMirrowelBuff_AttackPower, ActiveMirrowelBuff_AttackSpeed, ActiveMirrowelBuff_Health,
     ActiveMirrowelBuff_Gold, ActivePlayWorldBoss, ActiveGiftGodEgg, DoneTutorialStep, DoneGuideMission,
     GotBossBattleBack, Max)

// A wish to have the account deleted; times are ticks of the server's clock.
struct ZO_DeleteAccountData {
    int loginType = 0;
    int gdpr = 0;
    int64_t requestDate = 0;  // 0: there is no such wish
    int64_t deleteDate = 0;
    FIELDS(loginType, gdpr, requestDate, deleteDate)
};

// What an event counts for the player.
struct ZO_PlayerEventData {
    std::string eventId;
    int mainCount = 0;
    int subCount = 0;
    std::string eDate;
    FIELDS(eventId, mainCount, subCount, eDate)
};

// The section "GamePlayData": the player's progress, and the currencies that are not in the wallet.
struct ZO_MainStoryPlayData {
    uint64_t ver = 0;
    int clearStageId = 0;
    int curStageId = 0;
    int64_t exp = 1;
    int dungeonFireClearId = 0;
    int dungeonIceClearId = 0;
    int dungeonPoisonClearId = 0;
    int dungeonGoldClearId = 0;
    int medal = 0;
    int tutorial = 1;  // finished above 999
    int guideMission = 1;
    int newbieGrade = 0;
    int psCount = 0;     // potential stones that story waves have dropped
    std::string device;  // the device that uploaded last
    bool ghost = false;  // an operator's account; only the service sets it
    int tOffset = 0;     // hours from UTC
    ZO_DeleteAccountData deleteAccountData;
    float gameTime = 1;  // seconds played
    int64_t gameSaveTime = 0;
    std::map<std::string, double> virtualCurrency;
    ZO_AdventureData adventureData;
    std::vector<ZO_PlayerEventData> eventDataList;
    std::vector<int> eventHistory;  // once-only analytics events, a set of flags
    std::vector<int> playRecord;    // of ZO_PlayRecord, a set of flags
    FIELDS(ver, clearStageId, curStageId, exp, dungeonFireClearId, dungeonIceClearId, dungeonPoisonClearId,
           dungeonGoldClearId, medal, tutorial, guideMission, newbieGrade, psCount, device, ghost, tOffset,
           deleteAccountData, gameTime, gameSaveTime, virtualCurrency, adventureData, eventDataList, eventHistory,
           playRecord)

    int GetPlayDay() const;
    int GetTeamLevel() const;  // follows from the experience
    double GetMoney(const std::string& code) const;
    void AddMoney(const std::string& code, double earn);
    // False, and nothing spent, when there is not enough.
    bool SpendMoney(const std::string& code, double money);

    bool CheckPlayRecord(ZO_PlayRecord what) const;
    void SetPlayRecord(ZO_PlayRecord what);
    void ClearPlayRecord(ZO_PlayRecord what);

    // Takes over the device's copy of the record, except for currencies and events that it lacks and for what only the
    // service may say.
    void DeepCopy(const ZO_MainStoryPlayData& source);
    // Unlike a new player's record, an emptied one has no experience at all.
    void Clear() { *this = {.exp = 0}; }
};
