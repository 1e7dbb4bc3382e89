#pragma once
#include "engine/scene/Component.h"

// The three buttons at the lower right. Each opens its sub-menu, whose entries raise the Open… events of their screens.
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

    static void CheckResetBattleDataBattleCount();  // opens the world boss, once a new day's count of battles is stored
};
