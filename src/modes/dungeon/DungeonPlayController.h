#pragma once
#include "foundation/app/GameplayEventHub.h"

// The event hub of the elemental dungeons.
class DungeonPlayController : public GameplayEventHub<DungeonPlayController> {};
