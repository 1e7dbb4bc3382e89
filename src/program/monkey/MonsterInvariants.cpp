/*
 * Checks the player's monsters, and the purse around a visit to the monster and pet screens. A
 * check answers with an empty text when all is well, otherwise with what it found. The last check
 * keeps its own state between calls: while money is staged it works out what the purse must come
 * to, and once nothing is staged it compares that with what is owned.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "program/monkey/Invariant.h"

namespace {

const Invariant kMonstersAreSound("every monster stands once, with sound numbers", Invariant::Always, [] {
    const ZO_MonsterInventory& inventory = ZO_PlayerData::monsterInventory;
    // Taken by reference, because addresses are compared: of two records with one id, GetMonster
    // can return only one, so the other fails.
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
        // More copies are accepted, fewer are not: 3 shown and 5 kept pass, 5 shown and 3 kept
        // fail.
        if (kept) shown.parts = std::max(shown.parts, kept->parts);
        if (!kept || ToJson(*kept) != ToJson(shown)) return ToJson(shown);
    }
    return std::string();
});

const Invariant kNoMonsterJobIsLeft("no job of monsters is left", Invariant::AtRest, [] {
    const MonsterJobs& jobs = ZO_GamePlay::monsterUpgradeManager.jobInfo;
    return Invariant::Unless(jobs == MonsterJobs{}, std::to_string(jobs.money.size()) + " currencies");
});

// What each staged currency must come to when the visit of the monsters or the pets ends now.
Money PurseAfterVisit() {
    Money purse;
    // Owned 100 and staged -30.5 give 70, since trunc drops the fraction toward zero.
    for (const Money& staged :
         {ZO_GamePlay::monsterUpgradeManager.jobInfo.money, ZO_GamePlay::petDragonSkillUpgradeManager.jobInfo.money})
        for (const auto& [item, amount] : staged) purse[item] = Purse::Owned(item) + std::trunc(amount);
    return purse;
}

const Invariant kVisitCostsItsTotal("a visit of the monsters or pets costs its whole total", Invariant::Always, [] {
    static Money due;
    // Both statics are renewed before any return, so a check compares with the one just before it.
    const Money last = std::exchange(due, PurseAfterVisit());
    // A game that was ended with the screen open has paid nothing.
    static int login = 0;
    const bool isSameRun = std::exchange(login, ZO_PlayerData::loginTracker) == ZO_PlayerData::loginTracker;
    if (!isSameRun || !due.empty()) return std::string();
    // If 70 was due at the last check and nothing is staged now, exactly 70 must be owned, or at
    // least 70 of what fights earn.
    for (const auto& [item, expected] : last) {
        const double owned = Purse::Owned(item);
        const bool fightEarnsIt =
            item == ItemType::MonsterStone || item == ItemType::HunterCoin || item == ItemType::PotenStone;
        if (fightEarnsIt ? owned < expected : owned != expected)
            return Format("{0} is {1}, not {2}", data_ItemType::FindVcKey(item), owned, expected);
    }
    return std::string();
});

}  // namespace
