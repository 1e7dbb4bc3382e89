#pragma once
#include "engine/widgets/Text.h"
#include "records/tables/Monsters.h"
#include "ui/widgets/Spark.h"
#include "ui/widgets/UIMonsterPlayer.h"

// One collection: its members, as shadows while they are missing, what it gives and what it needs.
class DeckCollectionUseSpec : public Component {
    COMPONENT(DeckCollectionUseSpec, Component)

public:
    std::vector<Part<UIMonsterPlayer>> _members;
    Part<Text> _textTitle, _textBonus, _textRequirement;
    Part<Object> _stamp;
    Part<Spark> _spark;
    FIELDS(_members, _textTitle, _textBonus, _textRequirement, _stamp, _spark)

    void UpdateData(const data_DeckCollectInfo& deckCollectInfo);
    void Celebrate();
};
