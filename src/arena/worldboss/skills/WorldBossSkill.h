#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/Spark.h"

// The button of one skill in battle: its uses, and the time until it is ready again.
class WorldBossSkill : public Component {
    COMPONENT(WorldBossSkill, Component)

public:
    Part<Image> _icon, _reloadBar;
    Part<Text> _textCount, _textSeconds;
    Part<Object> _glow;
    Part<Spark> _readyEffect;
    FIELDS(_icon, _reloadBar, _textCount, _textSeconds, _glow, _readyEffect)
    HANDLERS(OnClickItem)

    std::function<void()> onUse;  // not while it reloads

    void UpdateData(const data_WorldBossSkillInfo& row, int uses);
    void UseSkill(int usesLeft);
    void OnClickItem();
    void OnUpdate() override;

private:
    void Show();

    float _reloadTime = 0, _remainTime = 0;  // seconds
    int _maxCount = 0, _count = 0;
};
