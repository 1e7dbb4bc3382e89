/*
 * Changes regions and boss stages with a soft passage between them. When a prefab that is still
 * wanted arrives, the present background becomes _leaving and fades out while the new one takes
 * its place, and both follow the camera. ShowBossStage changes the state at once, but the sky
 * follows 0.3 seconds later through IEChangeSky, and ShowSky settles which distance is drawn. _x
 * and _isBossStage hold what a late background needs to catch up.
 */
#include "battle/scenery/background/StageBackgroundController.h"

#include "engine/scene/Pool.h"
#include "foundation/utils/AssetManager.h"
#include "records/GlobalStrings.h"

void StageBackgroundController::LoadResource(int regionId) {
    if (regionId == _regionType) return;
    _regionType = regionId;
    char path[64];
    std::snprintf(path, sizeof path, "Prefabs/BackGround/BG_Stage_%02d", regionId + 1);
    AssetManager::LoadAsyncTemplate(
        path,
        [this, regionId](Object& loaded) {
            auto* background = loaded.Find<BackGroundController>();
            // The story may have moved on while this one was on its way.
            if (regionId != _regionType || !background) return AssetManager::Unload(loaded);
            // The old region goes only now, so the screen isn't bare during the load.
            LeaveRegion();
            _backGroundController = background;
            background->Init();
            background->OnCameraMove(0, _x);
            ShowSky();
        },
        &GetObject());
    OnLeaveBossStage();
}

// The old region fades away before the new one, whose pictures arrive behind it.
void StageBackgroundController::LeaveRegion() {
    // One region fades at a time: if a third arrives early, the first is unloaded at once.
    if (_leaving) AssetManager::Unload(_leaving->GetObject());
    _leaving = std::exchange(_backGroundController, nullptr);
    if (!_leaving) return;
    _leaving->GetObject().MoveToLast();
    Tween::Fade(*_leaving, 0, 0.8f).After(0.3f).With(Ease::InOutSine).Then([this] {
        AssetManager::Unload(_leaving->GetObject());
    });
}

void StageBackgroundController::SetBG(int regionType) {
    LoadResource(regionType);
    if (_isBossStage) OnLeaveBossStage();
}

void StageBackgroundController::OnCameraMove(float xChange, float xPosition) {
    _x = xPosition;
    GetObject().SetPosition({xPosition, 0});
    for (BackGroundController* background : {_backGroundController.Get(), _leaving.Get()})
        if (background) background->OnCameraMove(xChange, xPosition);
    // Asks whether the object is active, not _isBossStage, since the boss sky is still seen for a
    // moment after the stage is left.
    if (_goBossStageBG->GetObject().IsActive()) _goBossStageBG->OnCameraMove(xChange, xPosition);
}

void StageBackgroundController::OnEnterBossStage() { ShowBossStage(true); }

void StageBackgroundController::OnLeaveBossStage() { ShowBossStage(false); }

void StageBackgroundController::ShowBossStage(bool isShown) {
    // Stores the new state and compares the old one, so LoadResource and SetBG may both end a boss
    // stage without restarting the change of sky.
    if (std::exchange(_isBossStage, isShown) == isShown) return;
    if (isShown) {
        _goBossStageBG->GetObject().SetActive(true);
        _goBossStageBG->Init();
        _goBossStageBG->OnCameraMove(0, _x);
        if (!_goBossStageEffect)
            _goBossStageEffect = Pool::SpawnFrom(GlobalStrings::POOL_GAME_EFFECT, prefabBossStageEffect, &GetObject());
    }
    if (_goBossStageEffect) _goBossStageEffect->SetActive(isShown);
    // Restart drops a change that is still waiting, so entering and leaving quickly ends in the
    // latest state.
    _IEChangeSky.Restart(IEChangeSky());
}

// The present sky stays for a moment, while the pictures of the other one arrive.
Routine StageBackgroundController::IEChangeSky() {
    if (BackGroundController* next = _isBossStage ? _goBossStageBG.Get() : _backGroundController.Get())
        next->AwaitDistance();
    co_await Seconds(0.3f);
    ShowSky();
}

void StageBackgroundController::ShowSky() {
    _goBossStageBG->GetObject().SetActive(_isBossStage);
    _goBossStageBG->ShowDistance(true);
    if (!_backGroundController) return;
    _backGroundController->ShowDistance(!_isBossStage);
    // The region is told here and not in ShowBossStage, so its distance halts only when it is no
    // longer drawn.
    if (_isBossStage)
        _backGroundController->OnEnterBossStage();
    else
        _backGroundController->OnLeaveBossStage();
}

void StageBackgroundController::OnCastingSkill() {
    if (_backGroundController) _backGroundController->OnCastingSkill();
    if (_isBossStage) _goBossStageBG->OnCastingSkill();
}
