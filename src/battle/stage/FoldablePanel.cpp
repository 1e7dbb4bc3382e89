#include "battle/stage/FoldablePanel.h"

#include "engine/routines/Tween.h"

void FoldablePanel::UpdateContentGamePlayer() {
    _bossChallenge->GetObject().SetActive(_bossChallenge->UpdateStageInfo());
    _repeat->UpdateData();
    _worldBossChallenge->GetObject().SetActive(WorldBossChallenge::CheckWorldBoss());
    _grid->DoRefresh();
}

void FoldablePanel::OnclickChallengeBoss() {
    _bossChallenge->OnCliackChallangeStage();
    _repeat->UpdateData();
}

void FoldablePanel::Slide(float x) {
    Tween::Stop(_rtContents->GetObject());
    Tween::Move(_rtContents->GetObject(), {x, 0}, 0.15f);
}
