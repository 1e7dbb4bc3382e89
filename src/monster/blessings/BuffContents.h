#pragma once
#include "engine/routines/Routine.h"
#include "foundation/widgets/ZOGrid.h"
#include "monster/blessings/UIBuff.h"
#include "monster/blessings/UIMainBuff.h"
#include "records/GameplayEventType.h"

// The bar of what strengthens the team, over every battle but the duel. In the story its first tile leads to the
// blessings and its last one to the list of buffs.
class BuffContents : public Component {
    COMPONENT(BuffContents, Component)

public:
    Part<ZOGrid> gridMainBuff;
    Part<Object> _buttonShop, _dotFree, _buttonBuffActive;
    FIELDS(gridMainBuff, _buttonShop, _dotFree, _buttonBuffActive)
    HANDLERS(OnClickMainBuffIcon, OnClickBuffActiveList)

    // The canvas shows the bar for a battle's first event, too late to hear it: so it begins by itself.
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2);
    void MakeTiles();
    void LayOut();
    void OnEnterStage();
    void CleanUpStage();
    void UpdateSoulBuff();
    void UpdateSkillBuff(PassiveType buffType);
    Routine IEShowMinutes();
    void OnClickMainBuffIcon();
    void OnClickBuffActiveList();

    std::vector<Part<UIMainBuff>> _uiMainBuffList;
    std::vector<Part<UIBuff>> _uiSkillBuffList;
};
