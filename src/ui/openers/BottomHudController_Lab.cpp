/*
 * Opens the laboratory on a tab and sub-tab given as plain numbers.
 */
#include "monster/laboratory/PopupLaboratory.h"
#include "ui/menu/BottomHudController.h"

void BottomHudController::DoOpenLaboratory(int tabType, int subTabType) {
    PopupLaboratory::Open({.tabType = PopupLaboratory::TabType(tabType), .subTabtype = subTabType});
}
