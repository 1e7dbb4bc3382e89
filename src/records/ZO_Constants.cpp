/*
 * Gives the damage factor between two tribes and the colour of a rating.
 */
#include "records/ZO_Constants.h"

float ZO_Constants::GetAdvantageBonus(data_MonsterInfo::TribeType dealer, data_MonsterInfo::TribeType target,
                                      float bonus) {
    using enum data_MonsterInfo::TribeType;
    // Each tribe beats the next one: Prime beats Life, Life beats Dark, Dark beats Prime.
    if (dealer != Prime && dealer != Life && dealer != Dark) return 1;
    if (target == dealer) return 1.5f;
    // Relies on the check above: what is neither Prime nor Life must be Dark. With a bonus of 0.5,
    // Prime against Life gives 3.5, and Life against Prime gives 1.
    const auto prey = dealer == Prime ? Life : dealer == Life ? Dark : Prime;
    return target == prey ? MAX_ADVANTAGE_VALUE + bonus : 1;
}

Colour ZO_Constants::GetRatingColor(int rating) {
    switch (rating) {
        case 2: return {0, 0.6f, 1, 1};
        case 3: return {0.6f, 0, 1, 1};
        case 4: return {1, 0, 0.07f, 1};
        case 5: return {1, 0.88f, 0, 1};
        default: return {0.56f, 1, 0, 1};
    }
}
