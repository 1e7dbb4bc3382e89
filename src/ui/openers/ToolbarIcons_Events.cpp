#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickEvent(int /*eventType*/) { Screens::Open("PopupEvent"); }
