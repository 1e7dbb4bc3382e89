/*
 * Loads a region's background by number and passes camera moves, boss stages and skill casts on to
 * it. Loading is asynchronous: _regionType holds the region last asked for, and the callback
 * compares its own number with it before it takes the object. _x and _isBossStage are kept here so
 * that a background that arrives late can be brought up to date.
 */
#include "battle/scenery/StageBackgroundController.h"

#include "engine/scene/Pool.h"
#include "foundation/AssetManager.h"

void StageBackgroundController::LoadResource(int regionId) {
    // A region already shown or on its way isn't loaded again.
    if (regionId == _regionType) return;
    if (_backGroundController) _backGroundController->GetObject().Destroy();
    _regionType = regionId;
    char path[64];
    // Region 0 loads BG_Stage_01, region 11 BG_Stage_12.
    std::snprintf(path, sizeof path, "Prefabs/BackGround/BG_Stage_%02d", regionId + 1);
    AssetManager::LoadAsyncTemplate(
        path,
        [this, regionId](Object& loaded) {
            auto* background = loaded.Find<BackGroundController>();
            // The story may have moved on while this one was on its way.
            if (regionId != _regionType || !background) return loaded.Destroy();
            _backGroundController = background;
            background->Init();
            background->OnCameraMove(_x);
            // LoadResource itself ends a boss stage, but another may have begun during the load.
            if (_isBossStage) background->OnEnterBossStage();
        },
        &GetObject());
    ShowBossStage(false);
}

void StageBackgroundController::SetBG(int regionType) {
    LoadResource(regionType);
    if (_isBossStage) OnLeaveBossStage();
}

void StageBackgroundController::OnCameraMove(float /*xChange*/, float xPosition) {
    _x = xPosition;
    GetObject().SetPosition({xPosition, 0});
    if (_backGroundController) _backGroundController->OnCameraMove(xPosition);
    if (_isBossStage) _goBossStageBG->OnCameraMove(xPosition);
}

void StageBackgroundController::OnEnterBossStage() {
    ShowBossStage(true);
    if (_backGroundController) _backGroundController->OnEnterBossStage();
}

void StageBackgroundController::OnLeaveBossStage() {
    ShowBossStage(false);
    if (_backGroundController) _backGroundController->OnLeaveBossStage();
}

void StageBackgroundController::ShowBossStage(bool isShown) {
    _isBossStage = isShown;
    _goBossStageBG->GetObject().SetActive(isShown);
    if (isShown) {
        _goBossStageBG->Init();
        _goBossStageBG->OnCameraMove(_x);
        Pool* pool = Pool::Find("GameEffect");
        // Spawned once, then only switched on and off; while there is no pool, the next boss stage
        // tries again.
        if (!_goBossStageEffect && pool) _goBossStageEffect = pool->Spawn(prefabBossStageEffect, &GetObject());
    }
    if (_goBossStageEffect) _goBossStageEffect->SetActive(isShown);
}

void StageBackgroundController::OnCastingSkill() {
    if (_backGroundController) _backGroundController->OnCastingSkill();
    if (_isBossStage) _goBossStageBG->OnCastingSkill();
}
