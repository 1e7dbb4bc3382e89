#include "hunter/artifacts/PopupNewArtifact.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "hunter/artifacts/ArtifactListItem.h"
#include "records/tables/SideModes.h"
#include "settings/AudioManager.h"

void PopupNewArtifact::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _effects->SetActive(true);
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    const int id = _popupData.artifactid;
    if (_popupData.type == data_PriceInfo::Type::Artifact) {
        if (const auto* artifact = data_ArtifactInfo::Find(id)) ShowArtifact(*artifact);
    } else if (_popupData.type == data_PriceInfo::Type::WorldBossSkill) {
        if (const auto* skill = data_WorldBossSkillInfo::FindById(id)) ShowWorldBossSkill(*skill);
    }
}

void PopupNewArtifact::ShowArtifact(const data_ArtifactInfo& artifact) {
    _popupTitle->SetTitleText(Localisation::Translate("Shop/str_Discover", Localisation::Translate(artifact.title)));
    _icon->sprite = artifact.artifactRes;
    _textContents->text = ArtifactListItem::Description(artifact, 1);
}

void PopupNewArtifact::ShowWorldBossSkill(const data_WorldBossSkillInfo& skill) {
    const std::string& name = Localisation::Translate(skill.nameAlias);
    const ZO_WorldBossSkillData* books = ZO_PlayerData::battleData.FindSkill(_popupData.artifactid);
    _popupTitle->SetTitleText(Localisation::Translate("Shop/str_Get", name));
    _icon->sprite = skill.skillRes;
    _textContents->text = Localisation::Translate("Shop/str_WorldBossSkillGet", name, books ? books->parts : 0);
}

void PopupNewArtifact::OnClickCancel() { Close(); }
