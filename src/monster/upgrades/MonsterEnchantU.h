#pragma once
#include "records/saved/ZO_MonsterInventory.h"
#include "records/tables/Monsters.h"
#include "ui/widgets/PriceButton.h"

// The three prices of a U monster's next level beside what the player has, and the button that pays them.
class MonsterEnchantU : public Component {
    COMPONENT(MonsterEnchantU, Component)

public:
    Part<PriceButton> _button;
    std::vector<Part<Image>> _icons;  // stones, powder, crystals
    std::vector<Part<Text>> _textPrices, _textBalances;
    FIELDS(_button, _icons, _textPrices, _textBalances)
    HANDLERS(OnClickEnchant)

    std::function<void()> _onEnchantCallback;

    void UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData);

private:
    void OnClickEnchant();
};
