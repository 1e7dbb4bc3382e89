#pragma once
#include "community/ranking/DeckPortrait.h"
#include "records/saved/ZO_PvpPlayerData.h"
#include "ui/widgets/UIMonsterPlayer.h"
#include "ui/widgets/UITovik.h"

// A duel team as it will stand in the battle, with its members' levels below.
class DuelLineup : public Component {
    COMPONENT(DuelLineup, Component)

public:
    Part<UITovik> _uiTovik;
    std::vector<Part<UIMonsterPlayer>> _figures;
    std::vector<Part<DeckPortrait>> _pvpMonsterDeckItems;
    FIELDS(_uiTovik, _figures, _pvpMonsterDeckItems)

    void Show(const ZO_PvpPlayerData& team);
};
