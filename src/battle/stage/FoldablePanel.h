#pragma once
#include "arena/worldboss/WorldBossChallenge.h"
#include "battle/stage/BossChallenge.h"
#include "battle/stage/Repeat.h"
#include "engine/scene/Rect.h"
#include "foundation/widgets/ZOGrid.h"

// The buttons beside the toolbar that act on the stage. They make room when the toolbar unfolds.
class FoldablePanel : public Component {
    COMPONENT(FoldablePanel, Component)

public:
    void UpdateContentGamePlayer();  // at the start of a stage
    void Fold() { Slide(foldSize_x); }
    void UnFold() { Slide(unfoldSize_x); }
    void OnclickChallengeBoss();  // for the guide, also where the button is hidden

    Part<BossChallenge> _bossChallenge;
    Part<WorldBossChallenge> _worldBossChallenge;
    Part<Repeat> _repeat;
    Part<Rect> _rtContents;
    Part<ZOGrid> _grid;
    float foldSize_x = -30, unfoldSize_x = -180;
    FIELDS(_bossChallenge, _worldBossChallenge, _repeat, _rtContents, _grid, foldSize_x, unfoldSize_x)

private:
    void Slide(float x);
};
