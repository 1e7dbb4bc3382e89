#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "records/tables/Items.h"
#include "ui/widgets/Spark.h"

// The life of a guardian: several bars, each with all of its level's health. A hit breaks one at most; then chests
// fly, and nothing counts until the next is full.
class DungeonBossHealthBar : public Component {
    COMPONENT(DungeonBossHealthBar, Component)

public:
    Part<ProgressBar> rtHealthImage;
    Part<Text> textHealth, textHealthBar, _textName;
    Part<Spark> tFxRoot;
    std::vector<Part<Image>> _chests;  // one for each bar; it is gone when that is broken
    FIELDS(rtHealthImage, textHealth, textHealthBar, _textName, tFxRoot, _chests)

    std::function<void()> onClearCallback;

    void UpdateData(int maxHealthBarCount, double maxHealth, ItemType rewardType);
    void UpdateHealth(double damage);

private:
    void ShowHealth();
    void ShowCount();
    Routine IEBoxOpen(int count);
    Routine IEReset();

    double _maxHealth = 1, _remainHealth = 1;
    int _maxHealthBarCount = 0, _remainHealthBarCount = 0;
    bool _invincibility = false;
    ItemType _rewardType{};
};
