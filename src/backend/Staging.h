#pragma once
#include "backend/Gain.h"
#include "backend/Jobs.h"

// What all growth managers have in common. While its screen is open, a manager changes a working copy of a record and
// writes each action down as a job; records and money stay untouched until the screen's close callback hands the jobs
// to a commit of ZO_PlayerData. So whoever shows or checks money asks here, not there.
//
// Every action of a manager has the same shape, and stages nothing when it refuses:
//
//     ZO_PlayerData::TellIfItWaits();
//     if (!CanPay(ItemType::HunterCoin, price)) return false;
//     jobInfo.money[ItemType::HunterCoin] -= price;
//     JobFor(jobInfo.enchantSkillJobList, id).count += amount;
//     … change the working copy, raise the missions' events, and answer true
class Staging {
public:
    // What the player owns, less what the managers have staged to spend and what a purchase without an answer will
    // take, and with what they have staged to earn.
    static double Balance(ItemType item);
    // Gold, hunter coins, enchant stones and monster stones must be more than the price; all else only the price.
    static bool CanPay(ItemType item, double price) { return Covers(item, Balance(item), price); }
    static bool Covers(ItemType item, double balance, double price);
    static double LeastFor(ItemType item, double price);  // the smallest whole balance that covers it
    static bool IsEarnedInFights(ItemType item);          // one of those four

    // What chance has made, and nobody can do again: the device copy has it before it is sent.
    static std::vector<Gain> KeptBack();

    // At every entry into play, and sign-out: no manager keeps the jobs of a scene or a player that is gone.
    static void ResetAll();
    virtual void Reset() = 0;

    Staging(const Staging&) = delete;

protected:
    Staging();
    virtual ~Staging();

private:
    virtual double StagedChange(ItemType item) const = 0;
    virtual Gain OwnKeptBack() const { return {}; }
};

// The base of a manager: class Zo_RuneUpgradeManager : public StagingOf<RuneJobs>.
template <class Jobs>
class StagingOf : public Staging {
public:
    using JobInfo = Jobs;
    JobInfo jobInfo;

    void Reset() override { jobInfo = {}; }
    bool HasJobs() const { return jobInfo != Jobs{}; }

private:
    double StagedChange(ItemType item) const final { return AmountOf(jobInfo.money, item); }
};
