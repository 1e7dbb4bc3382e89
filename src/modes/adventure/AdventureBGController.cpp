#include "modes/adventure/AdventureBGController.h"

#include "ui/widgets/RegionWindow.h"

void AdventureBGController::UpdateData(const data_AdventureLandInfo& region) {
    spriteRenderer->sprite = RegionWindow::PicturesOf(region.tileAlias) + "_sky";
}
