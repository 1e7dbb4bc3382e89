#pragma once
#include "foundation/GameplayEventHub.h"

// The event hub of the tribe tower.
class TribePlayController : public GameplayEventHub<TribePlayController> {};
