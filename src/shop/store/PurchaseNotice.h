#pragma once
#include "engine/scene/Object.h"

// The link to what Korean players must be told about refunds. For all others its button is hidden.
class PurchaseNotice : public Component {
    COMPONENT(PurchaseNotice, Component)

public:
    Part<Object> _button;
    FIELDS(_button)
    HANDLERS(OnClickInfomation)

    void OnEnable() override;

private:
    void OnClickInfomation();
};
