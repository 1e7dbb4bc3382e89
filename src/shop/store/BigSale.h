#pragma once
#include "engine/scene/Component.h"

// The icon beside the battle that leads to the shop's big deals.
class BigSale : public Component {
    COMPONENT(BigSale, Component)

public:
    HANDLERS(OnClickGoShop)

    static bool CheckForBigSale();  // whether there is one to be had

private:
    void OnClickGoShop();
};
