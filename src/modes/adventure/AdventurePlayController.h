#pragma once
#include "foundation/app/GameplayEventHub.h"

// The event hub of the adventure regions.
class AdventurePlayController : public GameplayEventHub<AdventurePlayController> {};
