/*
 * Opens the deck collection on the type it is given.
 */
#include "monster/album/PopupDeckCollection.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickCollection(int type) { PopupDeckCollection::Open({.type = type}); }
