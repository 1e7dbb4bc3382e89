/*
 * Opens the ranking list; nothing is done when it closes.
 */
#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickRanking() { Screens::Open("PopupRankingList"); }
