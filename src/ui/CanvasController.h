#pragma once
#include "foundation/GameplayEventHub.h"

// The shell's event hub: loading, network, currency bar, notice badges, screen openings.
class CanvasController : public GameplayEventHub<CanvasController> {};
