#pragma once
#include <string>
#include <vector>

#include "backend/Purse.h"
#include "records/Calendar.h"

// What the growth screens stage while they are open. When a screen closes, a commit of ZO_PlayerData checks its jobs
// against the real records and applies all of them or none. Their money is what they earn less what they spend,
// unrounded: Staging.h adds it up, and the commit pays it whole.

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
int CountOf(const JobList& jobs);  // of all together

struct HunterJobs {
    Money money;
    int attackCount = 0;
    int defenseCount = 0;
    int hpCount = 0;
    JobList enchantSkillJobList;
};

struct WeaponJobs {
    Money money;
    JobList productJobList;
    JobList improveJobList;
    JobList enchantJobList;
    JobList potenJobList;
    JobList decompositionJobList;

    bool operator==(const WeaponJobs&) const = default;
};

struct RuneJobs {
    Money money;
    JobList enchantJobList;
};

struct MonsterJobs {
    Money money;
    JobList improveJobList;
    JobList enchantJobList;
    JobList penetrationJobList;
    JobList skillJobList;
    JobList skillSecondJobList;
    JobList ccJobList;
    JobList potenJobList;
    JobList decompositionJobList;

    bool operator==(const MonsterJobs&) const = default;
};

struct PetJobs {
    struct Item {
        int id = 0;
        int level = 0;  // to add
        int count = 0;  // spare copies to spend
    };
    Money money;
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
    Money money;
};

struct ArtifactJobs {
    Money money;
    JobList enchantArtifactList;
    std::vector<int> searchResultList;
    int totalCount = 0;
};

struct SoulBuffJobs {
    Money money;
    JobList jobList;              // buffs and how often they were activated
    std::map<int, Ticks> videos;  // buffs that a video has paid for, and when
};
