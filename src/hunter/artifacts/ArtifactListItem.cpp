/*
 * Fills one artifact's entry with its icon, level and the text of its effect. UnitOfArtifact gives
 * each passive a factor and a wording, ArtifactValue turns the raw value into a number by that
 * factor, and UpdateData shows it for the present level and for a single one.
 */
#include "hunter/artifacts/ArtifactListItem.h"

#include "battle/combat/BotStats.h"
#include "engine/scene/Object.h"
#include "engine/text/Localisation.h"
#include "records/ZO_Constants.h"

namespace {

// How the value of an artifact's passive is told.
struct ArtifactUnit {
    float factor;
    const char* perLevelAlias;
};

ArtifactUnit UnitOfArtifact(PassiveType passive) {
    switch (passive) {
        case PassiveType::Artifact_MoveSpeed: return {100 * ShareOfRun(1), "Skill/str_ArtifactEnchantPerDesc"};
        case PassiveType::Artifact_DungeonAddTime: return {1, "Skill/str_ArtifactEnchantDescSec"};
        case PassiveType::Artifact_HunterSkillCollTime:
        case PassiveType::Artifact_MonsterSkillCollTime: return {10000, "Skill/str_ArtifactEnchantDesc"};
        case PassiveType::Artifact_MonsterSuperAttack:
        case PassiveType::Artifact_MonsterSuperDefence:
        case PassiveType::Artifact_MonsterSuperHealth:
            return {ZO_Constants::SUPER_SKILL_MULTIPLY, "Skill/str_ArtifactEnchantDesc"};
        default: return {100, "Skill/str_ArtifactEnchantPerDesc"};
    }
}

std::string ArtifactValue(const data_ArtifactInfo& artifact, int level) {
    // The value grows evenly with the level: 0.03 at level 3 with a factor of 100 is told as 9. At
    // most two decimals are shown.
    const float value = data_PassiveData::ValueOf(artifact.passive) * float(level);
    return Number(value * UnitOfArtifact(artifact.passive).factor, "#,##0.##");
}

}  // namespace

std::string ArtifactListItem::Description(const data_ArtifactInfo& artifact, int level) {
    return Localisation::Translate(artifact.desc, ArtifactValue(artifact, level));
}

void ArtifactListItem::UpdateData(const data_ArtifactInfo& artifact, int level) {
    // Level 0 means that the artifact isn't owned; the icon is then shaded and the glow is off.
    const bool own = level > 0;
    _icon->sprite = artifact.artifactRes;
    _icon->shade = {0.31f, 0.27f, 0.45f, own ? 0.f : 1.f};
    _glow->SetActive(own);
    _textTitle->text = Localisation::Translate(artifact.title);
    _textLevel->text = level < artifact.maxLevel ? Localisation::Translate("Popup/str_CostumeLevel", level)
                                                 : Localisation::Translate("Skill/str_ArtifactMaxLevel");
    _textDesc->text = Description(artifact, level);
    // Level 1 is passed whatever the real level is, as this line tells the gain of a single level.
    _textPerLevel->text =
        Localisation::Translate(UnitOfArtifact(artifact.passive).perLevelAlias, ArtifactValue(artifact, 1));
    Graphic::Switch(GetObject(), !own);
}
