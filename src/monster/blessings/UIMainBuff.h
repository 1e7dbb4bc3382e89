#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Buffs.h"

// The bar's tile of one soul buff, there while the player holds it. A timed one shows its minutes.
class UIMainBuff : public Component {
    COMPONENT(UIMainBuff, Component)

public:
    Part<Image> _icon;
    Part<Text> _textTime;
    FIELDS(_icon, _textTime)
    HANDLERS(OnClickBuff)

    void Init(PassiveType passive);
    void UpdateData();

private:
    void OnClickBuff();

    const data_SoulBuffInfo* _soulBuffInfo = nullptr;
};
