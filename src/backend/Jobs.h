#pragma once
#include <map>
#include <string>
#include <vector>

#include "records/tables/Items.h"

// What the growth screens stage while they are open. When a screen closes, a commit of ZO_PlayerData checks its jobs
// against the real records and applies all of them or none. Each kind of jobs knows its Change of a currency: what it
// earns less what it spends, unrounded. Staging.h adds them up.

// A commit's answer: what has grown, if the jobs were applied. It goes on to AfterGrowth, which does all the rest.
struct Growth {
    enum Kind {
        Hunter,
        Weapons,
        WeaponInHand,
        Runes,
        Monsters,
        Collections,
        Medals,
        Pets,
        Laboratory,
        Artifacts,
        Costumes
    };
    Kind kind;
    bool applied = false;
};

struct JobItem {
    int itemId = 0;
    int count = 0;
    int improvedItem = 0;  // what an improvement makes
    FIELDS(itemId, count)
    bool operator==(const JobItem&) const = default;
};
using JobList = std::vector<JobItem>;

// A list has one job an id, in the order in which they came: that job, or a new one with a count of 0.
JobItem& JobFor(JobList& jobs, int itemId);

struct HunterJobs {
    double spendMoneyGold = 0;
    double spendMoneyHunterCoin = 0;
    double spendMoneyWeaponEssence = 0;
    int attackCount = 0;
    int defenseCount = 0;
    int hpCount = 0;
    JobList enchantSkillJobList;

    double Change(ItemType item) const;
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

    double Change(ItemType item) const;
    bool operator==(const WeaponJobs&) const = default;
};

struct RuneJobs {
    std::map<ItemType, double> spendMoneyDic;  // rune pieces and powder
    double earnRunePurplePiece = 0;
    double earnRunePowder = 0;
    JobList enchantJobList;

    double Spent(ItemType item) const;
    double Earned(ItemType item) const;
    double Change(ItemType item) const { return Earned(item) - Spent(item); }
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

    void SpendMoney(const std::string& vcKey, double amount) { spendMoneyDic[vcKey] += amount; }
    void EarnMoney(const std::string& vcKey, double amount) { earnMoneyDic[vcKey] += amount; }
    double GetSpendMoney(const std::string& vcKey) const;
    double GetEarnMoney(const std::string& vcKey) const;
    double GetJobMoney(const std::string& vcKey) const;  // the balance after these jobs
    bool CheckSpendMoney() const;                        // with what these jobs earn
    void DoSpendMoney() const;
    double Change(ItemType item) const;
    bool operator==(const MonsterJobs&) const = default;
};

struct PetJobs {
    struct Item {
        int id = 0;
        int level = 0;  // to add
        int count = 0;  // spare copies to spend
    };
    double spendPetDragonCandy = 0;
    std::vector<Item> jobItemList;

    double Change(ItemType item) const { return item == ItemType::PetDragonCandy ? -spendPetDragonCandy : 0; }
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

    double Change(ItemType item) const { return item == ItemType::Diamond ? -spendDia : 0; }
};

struct ArtifactJobs {
    double spendMoneyGemCoin = 0;
    JobList enchantArtifactList;
    std::vector<int> searchResultList;
    int totalCount = 0;

    double Change(ItemType item) const { return item == ItemType::GemCoin ? -spendMoneyGemCoin : 0; }
};

struct SoulBuffJobs {
    double spendDia = 0;
    JobList jobList;  // buffs and how often they were activated

    double Change(ItemType item) const { return item == ItemType::Diamond ? -spendDia : 0; }
};
