#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "program/monkey/Invariant.h"

namespace {

const Invariant kMonstersAreSound("every monster stands once, with sound numbers", Invariant::Always, [] {
    const ZO_MonsterInventory& inventory = ZO_PlayerData::monsterInventory;
    for (const ZO_MonsterData& monster : inventory.monsters)
        if (inventory.GetMonster(monster.id) != &monster || monster.level < 1 || monster.parts < 0 || monster.poten < 0)
            return ToJson(monster);
    const int medal = ZO_PlayerData::gamePlayData.medal;
    return Invariant::Unless(medal >= 0 && medal < int(data_MedalInfo::MedalType::MAX), Format("medal {0}", medal));
});

// Draws and eggs add copies meanwhile; all else changes on that screen alone.
const Invariant kMonsterVisitStands("what the monster screen last showed stands", Invariant::AtRest, [] {
    for (ZO_MonsterData shown : ZO_GamePlay::monsterUpgradeManager.monsters()) {
        const ZO_MonsterData* kept = ZO_PlayerData::monsterInventory.GetMonster(shown.id);
        if (kept) shown.parts = std::max(shown.parts, kept->parts);
        if (!kept || ToJson(*kept) != ToJson(shown)) return ToJson(shown);
    }
    return std::string();
});

const Invariant kNoMonsterJobIsLeft("no job of monsters is left", Invariant::AtRest, [] {
    const MonsterJobs& jobs = ZO_GamePlay::monsterUpgradeManager.jobInfo;
    return Invariant::Unless(jobs.spendMoneyDic.empty() && jobs.earnMoneyDic.empty() && jobs.improveJobList.empty(),
                             ToJson(jobs.spendMoneyDic));
});

using Purse = std::map<std::string, double>;

// What each staged currency must come to when the visit of the monsters or the pets ends now.
Purse PurseAfterVisit() {
    Purse purse;
    const MonsterJobs& jobs = ZO_GamePlay::monsterUpgradeManager.jobInfo;
    for (const Purse* staged : {&jobs.spendMoneyDic, &jobs.earnMoneyDic})
        for (const auto& [code, amount] : *staged)
            purse[code] = ZO_PlayerData::GetMoney(code) + std::trunc(jobs.GetEarnMoney(code)) -
                          std::trunc(jobs.GetSpendMoney(code));
    if (const double candy = ZO_GamePlay::petDragonSkillUpgradeManager.jobInfo.spendPetDragonCandy; candy > 0)
        purse["PC"] = ZO_PlayerData::GetWalletMoney("PC") - std::trunc(candy);
    return purse;
}

const Invariant kVisitCostsItsTotal("a visit of the monsters or pets costs its whole total", Invariant::Always, [] {
    static Purse due;
    const Purse last = std::exchange(due, PurseAfterVisit());
    // A game that was ended with the screen open has paid nothing.
    static int login = 0;
    const bool isSameRun = std::exchange(login, ZO_PlayerData::loginTracker) == ZO_PlayerData::loginTracker;
    if (!isSameRun || !due.empty()) return std::string();
    for (const auto& [code, expected] : last) {
        const double owned = code == "PC" ? ZO_PlayerData::GetWalletMoney(code) : ZO_PlayerData::GetMoney(code);
        const bool fightEarnsIt = code == "MS" || code == "HC" || code == "PSG";
        if (fightEarnsIt ? owned < expected : owned != expected)
            return Format("{0} is {1}, not {2}", code, owned, expected);
    }
    return std::string();
});

}  // namespace
