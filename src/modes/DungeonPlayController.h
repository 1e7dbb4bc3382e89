#pragma once
#include "foundation/GameplayEventHub.h"

// The event hub of the elemental dungeons.
class DungeonPlayController : public GameplayEventHub<DungeonPlayController> {};
