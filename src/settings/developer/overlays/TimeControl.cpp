/*
 * Keeps the buttons' parent canvas alive when scenes change.
 */
#include "settings/developer/overlays/TimeControl.h"

#include "engine/scene/Object.h"

void TimeControl::OnStart() { GetObject().Parent()->KeepAcrossScenes(); }
