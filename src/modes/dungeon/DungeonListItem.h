#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/UIMonsterPlayer.h"

// A dungeon as a tall look into it: its guardian, what it pays, and how deep the player has come.
class DungeonListItem : public Component {
    COMPONENT(DungeonListItem, Component)

public:
    Part<Object> imageDungeon;
    Part<UIMonsterPlayer> _guardian;
    Part<Image> imageReward, imageTribe;
    Part<Text> textTitle, _textReward, _textLevel;
    FIELDS(imageDungeon, _guardian, imageReward, imageTribe, textTitle, _textReward, _textLevel)

    void UpdateData(const data_DungeonInfo& dungeon);
};
