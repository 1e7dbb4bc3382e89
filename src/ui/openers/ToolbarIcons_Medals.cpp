#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickMedal() { Screens::Open("PopupMedalList"); }
