#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickMailBox() { Screens::Open("PopupMailList"); }
