#pragma once
#include "engine/scene/Component.h"

// The three buttons at the lower right, and the openers of the screens behind them. A button opens its sub-menu; an
// entry there raises an Open… event on the canvas, which comes back to an opener here.
//
// Each opener stands with its screen's close callback in a source of its own: ui/openers/.
class BottomHudController : public Component {
    COMPONENT(BottomHudController, Component)

public:
    HANDLERS(OnClickMajorHunter, OnClickMajorMonster, OnClickMajorBattle)

    void OnClickMajorHunter();
    void OnClickMajorMonster();
    void OnClickMajorBattle();

    static Vec2 GetButtonPivot(Vec2 position) { return position - Vec2{45, 0}; }  // for what points at a button

    void OnClickHunter(int category, int subId);
    void OnClickWeapon(int weaponId);
    void OnClickCostume();
    void DoOpenRune();

    void OnClickMonster(int category, int monsterId);
    void OnClickParty(int deckType);
    void OpenPetDragon();
    void DoOpenLaboratory(int tabType, int subTabType);
    void DoOpenMonsterAdvent(int monsterId);

    void DoOpenDungeonList(int selectedDungeon);
    void OpenTribeTower();
    void DoOpenAdventrue();
    void DoOpenWorldBossInfo();
    void CheckResetBattleDataBattleCount();  // the same, once a new day's count of battles is stored
    void OnClickPvp();

    void DoOpenEventShop();
};
