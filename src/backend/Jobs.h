#pragma once
#include <map>
#include <string>
#include <vector>

#include "records/tables/Items.h"

// What the growth screens stage while they are open. When a screen closes, a commit of ZO_PlayerData checks its jobs
// against the real records and applies all of them or none.

struct JobItem {
    int itemId = 0;
    int count = 0;
    int improvedItem = 0;  // what an improvement makes
    FIELDS(itemId, count)
};
using JobList = std::vector<JobItem>;

struct HunterJobs {
    double spendMoneyGold = 0;
    double spendMoneyHunterCoin = 0;
    double spendMoneyWeaponEssence = 0;
    int attackCount = 0;
    int defenseCount = 0;
    int hpCount = 0;
    JobList enchantSkillJobList;
};

struct WeaponJobs {
    double spendMoney = 0;  // enchant stones
    double spendWalletPotenStone = 0;
    double spendGemCoin = 0;
    double spendWeaponEssence = 0;
    double earnWeaponEssence = 0;
    JobList productJobList;
    JobList improveJobList;
    JobList enchantJobList;
    JobList potenJobList;
    JobList decompositionJobList;
};

struct RuneJobs {
    std::map<ItemType, double> spendMoneyDic;  // rune pieces and powder
    double earnRunePurplePiece = 0;
    double earnRunePowder = 0;
    JobList enchantJobList;
};

struct MonsterJobs {
    std::map<std::string, double> spendMoneyDic;
    std::map<std::string, double> earnMoneyDic;
    JobList improveJobList;
    JobList enchantJobList;
    JobList penetrationJobList;
    JobList skillJobList;
    JobList skillSecondJobList;
    JobList ccJobList;
    JobList potenJobList;
    JobList decompositionJobList;
};

struct PetJobs {
    struct Item {
        int id = 0;
        int level = 0;  // to add
        int count = 0;  // spare copies to spend
    };
    double spendPetDragonCandy = 0;
    std::vector<Item> jobItemList;
};

struct LaboratoryJobs {
    struct Item {
        int id = 0;
        int count = 0;
        bool reset = false;  // to level 0, before the count is added
    };
    std::vector<Item> monsterLabJobItemList;
    int spendLevelPoint = 0;
    int spendDia = 0;
};

struct ArtifactJobs {
    double spendMoneyGemCoin = 0;
    JobList enchantArtifactList;
    std::vector<int> searchResultList;
    int totalCount = 0;
};

struct SoulBuffJobs {
    double spendDia = 0;
    JobList jobList;  // buffs and how often they were activated
};
