/*
 * Shows and hides one cover through the alpha of its canvas group, and swaps in a picture once
 * that is found. Covering takes effect at once and cancels a fade that is still running;
 * uncovering fades first and switches the object off last.
 */
#include "foundation/app/LoadingScreen.h"

#include "engine/routines/Tween.h"
#include "engine/scene/Object.h"
#include "engine/view/CanvasGroup.h"
#include "foundation/app/GameController.h"
#include "foundation/utils/AssetManager.h"

void LoadingScreen::Init() {
    AssetManager::LoadSpriteFromAtlas("StageTransition", "SpriteAtlas/AtlasStageTransition",
                                      [me = Ref<LoadingScreen>(this)](const Sprite* sprite) {
                                          // This runs in a later frame, when the screen may be
                                          // gone; without a sprite the old picture stays.
                                          if (me && sprite) me->_imageBG->sprite = sprite;
                                      });
}

void LoadingScreen::DoFadeIn() {
    const bool safeMode = GameController::Instance().safeMode;
    Tween::Stop(GetObject());  // the last one may still be on its way out
    GetObject().Get<CanvasGroup>().colour.a = 1;
    _imageBG->colour = safeMode ? Colour{0, 0, 0, 1} : Colour{1, 1, 1, 1};
    GetObject().SetActive(true);
    _loadingProgressBar->Activate(!safeMode);
}

void LoadingScreen::DoFadeOut() {
    Tween::Fade(GetObject().Get<CanvasGroup>(), 0, 0.5f).With(Ease::InExpo).Unscaled().Then([this] {
        GetObject().SetActive(false);
    });
}
