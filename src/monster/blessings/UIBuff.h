#pragma once
#include "engine/widgets/Image.h"
#include "records/tables/Passives.h"

// The bar's tile of one skill buff, there while it runs in the battle.
class UIBuff : public Component {
    COMPONENT(UIBuff, Component)

public:
    PassiveType buffType{};

    Part<Image> _icon;
    FIELDS(_icon)
    HANDLERS(OnclickBuff)

    void Init(PassiveType type);
    void UpdateData();

private:
    void OnclickBuff();
};
