#pragma once
#include "engine/widgets/Image.h"
#include "monster/collection/MonsterPassive.h"
#include "monster/upgrades/MonsterStats.h"
#include "ui/widgets/Spark.h"
#include "ui/widgets/UIMonsterPlayer.h"

// The left of the monster screen: the chosen monster in its window, and its values with all that has been staged.
class MonsterSpec : public Component {
    COMPONENT(MonsterSpec, Component)

public:
    Part<UIMonsterPlayer> _monsterPlayer;
    Part<Spark> _spark;
    Part<Image> _imageStage, _imageGround, _imageTribe, _imageRating, _imageStars, _imageTeamRole;
    Part<Text> _textName, _textLevel, _textPoten, _textTeamRole, _textSkill;
    std::vector<Part<Text>> _textStats, _textsRunning;  // in the order of MonsterStats
    Part<MonsterPassive> _passive;
    FIELDS(_monsterPlayer, _spark, _imageStage, _imageGround, _imageTribe, _imageRating, _imageStars, _imageTeamRole,
           _textName, _textLevel, _textPoten, _textTeamRole, _textSkill, _textStats, _textsRunning, _passive)

    void UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData);
    void OnPlayEnchantEffect();
    void OnUpdate() override;

    // The passives of the whole working copy, as of the last update.
    const ZO_Buff_Monster& GetBuffMonster() const { return monsterBattle; }

private:
    void ShowWindow(const data_MonsterInfo& monsterInfo, bool isOwn);

    ZO_Buff_Monster monsterBattle;
    std::array<float, MonsterStats::kCount> _shownRunning{};
};
