#pragma once
#include "records/tables/Prices.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"

struct data_ArtifactInfo;
struct data_WorldBossSkillInfo;

// Announces one new thing: an artifact, or a book of a world-boss skill.
class PopupNewArtifact : public ZO_Dialog {
    COMPONENT(PopupNewArtifact, ZO_Dialog)

public:
    struct PopupData {
        data_PriceInfo::Type type = data_PriceInfo::Type::Artifact;  // or WorldBossSkill
        int artifactid = 0;                                          // or the skill's
    };
    static void Open(PopupData data) { Screens::Open<PopupNewArtifact>(std::move(data)); }

    Part<PopupTitle> _popupTitle;
    Part<Image> _icon;
    Part<Text> _textContents;
    Part<Object> _effects;
    FIELDS(_popupTitle, _icon, _textContents, _effects)
    HANDLERS(OnClickCancel)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;
    void OnHide() override { _effects->SetActive(false); }

private:
    void ShowArtifact(const data_ArtifactInfo& artifact);
    void ShowWorldBossSkill(const data_WorldBossSkillInfo& skill);
    void OnClickCancel();

    PopupData _popupData;
};
