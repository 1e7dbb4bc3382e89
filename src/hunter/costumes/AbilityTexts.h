#pragma once
#include "records/tables/Equipment.h"

// How ability lines read. Empty for an ability without a passive.
namespace AbilityTexts {

std::string Line(const data_AbilityInfo& ability, float level);          // "Attack +3.2%"
std::string Maximum(const data_AbilityInfo& ability, int costumeLevel);  // "up to 4% at Lv.2"

}  // namespace AbilityTexts
