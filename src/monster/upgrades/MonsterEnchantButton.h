#pragma once
#include "records/saved/ZO_MonsterInventory.h"
#include "records/tables/Monsters.h"
#include "ui/widgets/PriceButton.h"

// Offers a monster so many `levels` for monster stones.
class MonsterEnchantButton : public PriceButton {
    COMPONENT(MonsterEnchantButton, PriceButton)

public:
    int levels = 1;
    FIELDS(levels)

    void UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData);
    void OnClick() override;

private:
    bool _passesCap = false;  // fewer levels are left than it offers
};
