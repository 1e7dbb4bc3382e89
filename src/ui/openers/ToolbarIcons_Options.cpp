#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickOption() { Screens::Open("PopupOption"); }
