/*
 * Brings both records to their neutral start. Clearing comes first, since it would turn factors
 * that are already set back into 0.
 */
#include "records/battle/Specs.h"

void ZO_Spec_Battle::Reset() {
    *this = {};
    soul_AttackPower = soul_AttackSpeed = soul_Defense = soul_Hp = event_AttackPower = event_AttackSpeed = 1;
}

void ZO_Spec_Money::Reset() {
    *this = {};
    soul_Gold = event_MonsterStone = event_Gold = event_Gem = 1;
    hunter_skin_Gold = hunter_skin_MonsterStone = hunter_skin_HunterCoin = hunter_skin_EnchantStone =
        hunter_skin_RouletteDrop = 1;
    total_mul_Gold = total_mul_MonsterStone = total_mul_HunterCoin = total_mul_EnchantStone = total_mul_RouletteDrop =
        1;
    // One piece, not a factor: the amount starts at 1 while its chance starts at 0.
    potenStoneAmount = 1;
}
