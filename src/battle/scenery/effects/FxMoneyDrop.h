#pragma once
#include "engine/animation/PuppetView.h"
#include "engine/routines/Routine.h"
#include "engine/scene/Object.h"
#include "engine/view/SortingGroup.h"

// What bursts out of a defeated monster, or out of one that a pet robs, lies for a moment and flies to the purse:
// template "FxMoneyDrop" of the pool "GameEffect".
class FxMoneyDrop : public Component {
    COMPONENT(FxMoneyDrop, Component)

public:
    INNER_ENUM(DropType, Money, PotenStone, EventMoney, MoneyGold, MoneyMonsterStone, RouletteTicket, MonsterEggMystery)

    Part<PuppetView> _skeleton;
    FIELDS(_skeleton)

    static void DoSpawn(DropType type, Vec3 position, int orderInlayer);

    void OnWake() override { _sortingGroup = &GetObject().Get<SortingGroup>(); }

private:
    void AnimDrop(DropType type);
    Routine IEPlayDropSound();
    Routine IEFlyToPurse();

    SortingGroup* _sortingGroup = nullptr;
};
