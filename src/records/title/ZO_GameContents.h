/*
 * Holds the tuning values, links and live events that title data supplies. Numbers, switches and
 * versions start with a usable default, while links and lists start empty, so code that reads
 * those has to cope with nothing being there. FindEventData gives a pointer into eventListData,
 * which is valid only while that list stays unchanged.
 */
#pragma once
#include "engine/data/Record.h"

struct ZO_OffReward {
    int gd = 0;
    int hc = 0;
    int ms = 0;
    int es = 0;
    FIELDS(gd, hc, ms, es)
};

struct ZO_Chance {
    int id = 0;
    float ch = 0;
    FIELDS(id, ch)
};

// One live event and when it runs.
struct ZO_EventData {
    std::string eventType;
    std::string eventId;
    float val = 0;
    // Start and end are kept as plain text; nothing here parses or compares them.
    std::string sDate;
    std::string eDate;
    int deleteDay = 0;  // how long the player's counters outlive the event
    std::string url;
    std::string url_ko;
    std::string url_en;
    FIELDS(eventType, eventId, val, sDate, eDate, deleteDay, url, url_ko, url_en)
};

// The title data "GameContents": what tunes the game without a new release.
struct ZO_GameContents {
    std::string appVersion_android = "1";
    std::string appVersion_ios = "1";

    // Links differ by platform (AOS, IOS) or by language (KOR, ENG), and some exist only once.
    std::string link_PrivacyPolicy_AOS, link_PrivacyPolicy_IOS, link_GameService_AOS, link_GameService_IOS;
    std::string link_QNA_KOR, link_QNA_ENG, link_Cafe_KOR, link_Cafe_ENG, link_Inquiry_KOR, link_Inquiry_ENG;
    std::string link_refund, link_eggProbability, link_monsterProbability, link_weaponProbability, link_petProbability;
    std::string link_artifactProbability, link_Review_AOS, link_Review_IOS, link_GDPR_AOS, link_GDPR_IOS;

    // How steeply attack, defence and health grow with the level.
    float lvECoeffi_a = 0.801f;
    float lvECoeffi_d = 0.802f;
    float lvECoeffi_h = 0.81f;
    float lvECoeffi = 0.8f;         // the player's monsters
    float lvECoeffiHunter = 0.78f;  // the hunter

    int wb_upLevelElite = 3;
    int wb_upLevelNormal = 3;
    float ps_DropBoost = 1;
    float bsBoss = 2;
    bool goodMorning = false;
    float eventDropRate = 0.03f;
    // Having no value differs from a reward whose four amounts are 0.
    std::optional<ZO_OffReward> offReward;
    int expPerLevel = 1000;
    bool pvpOpen = true;  // off, the duel's button says "Coming soon"
    int pvpWin = 12;
    // Already carries its minus sign, so it is added just as pvpWin is: with the defaults, one win
    // and one defeat make 12 - 8 = 4.
    int pvpDefeat = -8;
    int maxCostumeSlot = 3;
    std::vector<ZO_Chance> costumeChance;
    // FindEventData returns one row for a type, so two events of the same type can't both be
    // reached through it.
    std::vector<ZO_EventData> eventListData;
    FIELDS(appVersion_android, appVersion_ios, link_PrivacyPolicy_AOS, link_PrivacyPolicy_IOS, link_GameService_AOS,
           link_GameService_IOS, link_QNA_KOR, link_QNA_ENG, link_Cafe_KOR, link_Cafe_ENG, link_Inquiry_KOR,
           link_Inquiry_ENG, link_refund, link_eggProbability, link_monsterProbability, link_weaponProbability,
           link_petProbability, link_artifactProbability, link_Review_AOS, link_Review_IOS, link_GDPR_AOS,
           link_GDPR_IOS, lvECoeffi_a, lvECoeffi_d, lvECoeffi_h, lvECoeffi, lvECoeffiHunter, wb_upLevelElite,
           wb_upLevelNormal, ps_DropBoost, bsBoss, goodMorning, eventDropRate, offReward, expPerLevel, pvpOpen, pvpWin,
           pvpDefeat, maxCostumeSlot, costumeChance, eventListData)

    const ZO_EventData* FindEventData(const std::string& eventType) const;
};
