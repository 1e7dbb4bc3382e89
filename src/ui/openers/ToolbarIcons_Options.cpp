/*
 * Opens the options popup when its icon is tapped.
 */
#include "settings/options/PopupOption.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickOption() { PopupOption::Open(); }
