/*
 * Takes a panel from the pool for each message, fills it, lets it rise and gives it back after the
 * length of the rise.
 */
#include "ui/dialogs/PanelSimpleInstanceToast.h"

#include "engine/routines/Tween.h"
#include "engine/scene/Pool.h"
#include "engine/scene/World.h"
#include "records/GlobalStrings.h"
#include "settings/AudioManager.h"

constexpr float kSeconds = 1.2f;

void PanelSimpleInstanceToast::DoShowMessage(const std::string& strMsg, Object* parent) {
    Object* panel = Pool::SpawnFrom(GlobalStrings::POOL_GAME_UI, "PanelSimpleInstanceToast",
                                    parent ? parent : World::FindTagged("HUD"));
    // Without a panel the message is dropped, sound and all.
    if (!panel) return;
    panel->Get<PanelSimpleInstanceToast>().ShowMessage(strMsg);
    Pool::Despawn(*panel, kSeconds);
}

void PanelSimpleInstanceToast::ShowMessage(const std::string& strMsg) {
    AudioManager::PlaySound(AudioManager::SoundName::UIToastMessage);
    _textMessage->text = strMsg;
    // A panel used before may still stand at 160, where its last rise ended.
    _rtMove->SetAnchoredPosition({0, -50});
    Tween::AnchoredY(*_rtMove, 160, kSeconds).With(Ease::OutQuint).Unscaled();
}
