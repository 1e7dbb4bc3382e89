/*
 * Decides medals by comparing the player's one number with their ids, and the passives with their
 * conditions.
 */
#include "monster/medals/Medals.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"

// Passives are fractions and conditions whole percentages, so 0.18 meets 18. Callers rely on this
// order.
Medals::Goals Medals::GoalsOf(const data_MedalInfo& medal, const ZO_Buff_Monster& passives) {
    return {{{passives.monsterHealth * 100, medal.conditionC},
             {passives.monsterAttack * 100, medal.conditionB},
             {passives.monsterDefense * 100, medal.conditionA},
             {passives.monsterGold * 100, medal.conditionS}}};
}

bool Medals::IsReached(const data_MedalInfo& medal) { return int(medal.id) <= ZO_PlayerData::gamePlayData.medal; }

bool Medals::CanClaim(const data_MedalInfo& medal, const ZO_Buff_Monster& passives) {
    return !IsReached(medal) && medal.id < data_MedalInfo::MedalType::MAX &&
           std::ranges::all_of(GoalsOf(medal, passives), &Goal::IsMet);
}

const data_MedalInfo* Medals::FindHeld() {
    const int held = ZO_PlayerData::gamePlayData.medal;
    // Zero stands for no medal yet.
    return held > 0 ? data_MedalInfo::Find(data_MedalInfo::MedalType(held)) : nullptr;
}

const data_MedalInfo* Medals::FindNext() {
    const int last = int(data_MedalInfo::MedalType::MAX) - 1;
    // With the last medal held, the clamp gives that one again instead of MAX.
    return data_MedalInfo::Find(data_MedalInfo::MedalType(std::clamp(ZO_PlayerData::gamePlayData.medal + 1, 1, last)));
}

bool Medals::Claim(const data_MedalInfo& medal) {
    if (!CanClaim(medal, ZO_BuffManager::buffMonster)) return false;
    // Going from 2 to 5 makes 3 and 4 reached as well, since IsReached only compares ids.
    ZO_PlayerData::gamePlayData.medal = int(medal.id);
    return true;
}
