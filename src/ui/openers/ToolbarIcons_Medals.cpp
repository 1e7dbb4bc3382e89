/*
 * Opens the medal list when its icon is tapped.
 */
#include "monster/medals/PopupMedalList.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickMedal() { PopupMedalList::Open(); }
