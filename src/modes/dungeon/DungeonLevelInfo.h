#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/UIMonsterPlayer.h"

// What waits on a level of a dungeon, and what it pays. It only shows.
class DungeonLevelInfo : public Component {
    COMPONENT(DungeonLevelInfo, Component)

public:
    Part<Object> imageBG;
    Part<UIMonsterPlayer> rootMonster;
    Part<Image> imageTribe, imageReward;
    Part<Text> _textGuardian, _textLevel, textDesc, textBattleTime;
    Part<Text> textOpenBoxReward, textRewardAmount, textRewardBonus, _textBars, textMonsterRewardChance;
    Part<Button> imageEnerButton, imageClearButton;
    FIELDS(imageBG, rootMonster, imageTribe, imageReward, _textGuardian, _textLevel, textDesc, textBattleTime,
           textOpenBoxReward, textRewardAmount, textRewardBonus, _textBars, textMonsterRewardChance, imageEnerButton,
           imageClearButton)

    void UpdateData(const data_DungeonInfo& dungeon);
    void UpdateDungeon(const data_DungeonInfo& dungeon, int level);
};
