/*
 * Turns an ability and a level into display text: the passive's row supplies the attribute value,
 * data_AbilityInfo calculates with it, and a factor brings the result to the unit of the text.
 */
#include "hunter/costumes/AbilityTexts.h"

#include "battle/combat/BotStats.h"
#include "engine/text/Localisation.h"

namespace {

// Skill recovery counts in points, all else in per cent.
bool IsAbilityInPoints(const data_AbilityInfo& ability) { return ability.passive == PassiveType::Ab_Skill01CoolTime; }
// A result of 0.03 reads as 3 with the factor 100 and as 300 points with 10000. Line and Maximum
// both take the factor from here, which keeps their numbers comparable.
float AbilityFactor(const data_AbilityInfo& ability) {
    if (ability.passive == PassiveType::Ab_MoveSpeed) return 100 * ShareOfRun(1);
    return IsAbilityInPoints(ability) ? 10000 : 100;
}

}  // namespace

std::string AbilityTexts::Line(const data_AbilityInfo& ability, float level) {
    const data_PassiveData* passive = data_PassiveData::Find(ability.passive);
    if (!passive) return {};
    const float value = data_AbilityInfo::CalculateValue(level, passive->attributeValue);
    return Localisation::Translate(ability.nameAlias, AbilityFactor(ability) * value);
}

std::string AbilityTexts::Maximum(const data_AbilityInfo& ability, int costumeLevel) {
    const data_PassiveData* passive = data_PassiveData::Find(ability.passive);
    if (!passive) return {};
    const float most = data_AbilityInfo::CalculateMaxValue(costumeLevel, passive->attributeValue);
    return Localisation::Translate(IsAbilityInPoints(ability) ? "Skill/str_Ab_Max" : "Skill/str_Ab_MaxPer",
                                   costumeLevel, AbilityFactor(ability) * most);
}
