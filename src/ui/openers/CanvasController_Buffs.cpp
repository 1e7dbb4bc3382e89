/*
 * Opens the buff list when the canvas is asked for it.
 */
#include "monster/blessings/PopupBuffList.h"
#include "ui/CanvasController.h"

void CanvasController::HandleOpenBuffList() { PopupBuffList::Open(); }
