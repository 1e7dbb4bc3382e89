#pragma once
#include "records/tables/Passives.h"

// What the buff bar and the list of active buffs both know: which buffs there are, and how each is put into words.
namespace BuffTexts {

// In the order in which they are shown.
std::span<const PassiveType> SoulBuffs();
std::span<const PassiveType> SkillBuffs();

// The soul buffs that the player holds, then the skill buffs that the story's team and pets can bring.
const std::vector<PassiveType>& GetCheckBuff();  // good until the next call

std::string OfSoulBuff(PassiveType passive);  // that of meal times names the events that run
// A monster's buff has a value only while it runs.
enum class State { Running, Possible };
// What it does, and for how long.
std::string OfSkillBuff(PassiveType passive, State state, std::string_view between = " ");

}  // namespace BuffTexts
