/*
 * Removes the listeners from whichever of the two buttons exist when the scene is disabled.
 */
#include "settings/developer/scenes/AssetLoadTestController.h"

void AssetLoadTestController::OnDisable() {
    for (Button* button : {buttonLoad.Get(), buttonUnload.Get()})
        if (button) button->clicked.Clear();
}
