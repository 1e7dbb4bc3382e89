#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickCollection(int /*type*/) { Screens::Open("PopupDeckCollection"); }
