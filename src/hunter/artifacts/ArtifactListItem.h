#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Equipment.h"

// One artifact in its niche of the vault, with what it gives at its level.
class ArtifactListItem : public Component {
    COMPONENT(ArtifactListItem, Component)

public:
    Part<Image> _icon;
    Part<Object> _glow;
    Part<Text> _textTitle, _textLevel, _textDesc, _textPerLevel;
    FIELDS(_icon, _glow, _textTitle, _textLevel, _textDesc, _textPerLevel)

    void UpdateData(const data_ArtifactInfo& artifact, int level);

    static std::string Description(const data_ArtifactInfo& artifact, int level);  // "Attack +9%"
};
