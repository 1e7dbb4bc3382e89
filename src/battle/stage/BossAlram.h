#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// A banner over the battle: strong enemies are coming, or the boss.
class BossAlram : public Component {
    COMPONENT(BossAlram, Component)

public:
    INNER_ENUM(ArlamType, Elite, Boss)

    static void SpawnBossAlram(ArlamType alramType, Object* parent);

    Part<Text> _textMessage;
    Part<Image> _imageWarning;
    FIELDS(_textMessage, _imageWarning)

private:
    void UpdateData(ArlamType alramType);
};
