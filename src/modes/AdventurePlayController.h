#pragma once
#include "foundation/GameplayEventHub.h"

// The event hub of the adventure regions.
class AdventurePlayController : public GameplayEventHub<AdventurePlayController> {};
