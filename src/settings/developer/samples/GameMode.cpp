/*
 * Adds Ctrl shortcuts to the frame display. Each writes the sample game's stored values or wipes
 * the preferences, and two of them then load the splash scene.
 */
#include "settings/developer/samples/GameMode.h"

#include "engine/platform/Platform.h"
#include "settings/developer/samples/GlobalValue.h"
#include "settings/developer/scenes/DeveloperScene.h"

void GameMode::OnUpdate() {
    // The base class still has to do its own work in each frame.
    FPSDisplay::OnUpdate();
    for (const KeyPress& press : Platform::Get().input.keys) {
        if (!press.control) continue;
        switch (int(press.key)) {
            case 'u':
                GlobalValue::LevelPass.Set(999);
                DeveloperScene::LeaveForTheGame("scSplash");
                break;
            case 'r': ResetDATA(); break;
            // Adds to what is stored: from the initial 200 coins it makes 1,000,199.
            case 'g': GlobalValue::SavedCoins.Set(GlobalValue::SavedCoins.Get() + 999'999); break;
            case 'a': GlobalValue::LevelPass.Set(999'999); break;
        }
    }
}

void GameMode::ResetDATA() {
    Preferences::DeleteAll();
    DeveloperScene::LeaveForTheGame("scSplash");
}
