#pragma once
#include "foundation/app/GameplayEventHub.h"

// The event hub of the world boss.
class WorldBossPlayController : public GameplayEventHub<WorldBossPlayController> {};
