/*
 * Waits `delay` seconds with the loading display hidden, then loads the next scene and shows its
 * progress, 0.42 as 42%.
 */
#include "foundation/app/FlashScene.h"

#include "engine/scene/Scenes.h"

Routine FlashScene::IELoad() {
    LoadingObj->SetActive(false);
    co_await Seconds(delay);
    LoadingObj->SetActive(true);
    for (const Scenes::Loading loading = Scenes::LoadAsync(sceneLoad); !loading.IsDone(); co_await Frames(1)) {
        slider->SetSilently(loading.Progress());
        progressText->text = std::to_string(int(loading.Progress() * 100)) + '%';
    }
}
