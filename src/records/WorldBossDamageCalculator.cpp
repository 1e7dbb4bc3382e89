/*
 * Packs damage totals into an int that sorts like the damage, and unpacks them again.
 */
#include "records/WorldBossDamageCalculator.h"

#include <algorithm>
#include <climits>
#include <cmath>

double WorldBossDamageCalculator::GetWorldBossDamage(double damage) {
    const int packed = GetStaticsValue(damage);
    return damage <= NUMBER_UNITY || packed == INT_MAX ? damage : StaticsToDamage(packed);
}

int WorldBossDamageCalculator::GetStaticsValue(double damage) {
    // Written as a negation so that NaN gives 0 too.
    if (!(damage > 0)) return 0;
    if (std::isinf(damage)) return INT_MAX;
    // Three units give two doublings; the rest is (3 - 2) / 2 = 0.5, so the packed value is
    // 25000000, and StaticsToDamage returns three units again. Below one unit there are no
    // doublings.
    const int doublings = std::max(0, std::ilogb(damage / NUMBER_UNITY) + 1);
    const double unit = std::ldexp(NUMBER_UNITY, std::max(0, doublings - 1));
    const double fraction = (doublings == 0 ? damage : damage - unit) / unit;
    // A total that was cut before may lie a rounding error below its step, and must not lose that step.
    const double digits = std::floor(fraction * NUMBER_DIGIT + 1e-6);
    // The cap comes before the conversion, as a double too large for int has no defined result.
    return int(std::min<double>(INT_MAX, doublings * NUMBER_DIGIT + digits));
}

double WorldBossDamageCalculator::StaticsToDamage(int value) {
    const int doublings = value / int(NUMBER_DIGIT);
    const double fraction = value % int(NUMBER_DIGIT) / NUMBER_DIGIT;
    if (doublings == 0) return fraction * NUMBER_UNITY;
    const double unit = std::ldexp(NUMBER_UNITY, doublings - 1);
    return unit + fraction * unit;
}
