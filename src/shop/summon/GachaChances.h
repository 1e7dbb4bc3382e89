#pragma once
#include <array>

#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "records/GachaCategory.h"

// The odds of a summon level: a line for each rating from C to SS.
class GachaChances : public Component {
    COMPONENT(GachaChances, Component)

public:
    std::vector<Part<Text>> _texts;
    std::vector<Part<ProgressBar>> _bars;
    FIELDS(_texts, _bars)

    using Percents = std::array<std::optional<float>, 5>;  // none for a rating that never comes
    static Percents Of(GachaCategory category, int level);

    void UpdateData(GachaCategory category, int level);
};
