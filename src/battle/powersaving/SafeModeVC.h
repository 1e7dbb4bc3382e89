#pragma once
#include <array>

#include "ui/widgets/TopHudMoney.h"

// The story's four currencies on the power-saving screen, and what has come in since it was switched on.
class SafeModeVC : public Component {
    COMPONENT(SafeModeVC, Component)

public:
    INNER_ENUM(MoneyType, Gold, HunterCoin, EnchantCoin, MonsterStone)

    std::vector<Part<TopHudMoney>> _textMoneyList;  // by MoneyType
    std::vector<Part<Text>> _textEarnedList;
    FIELDS(_textMoneyList, _textEarnedList)

    static void BeginCounting();
    void UpdateVC();

private:
    static inline std::array<double, 4> _atBeginning{};  // outlasts the scene, as power saving does
};
