#pragma once
#include "foundation/app/GameplayEventHub.h"

// The event hub of the tribe tower.
class TribePlayController : public GameplayEventHub<TribePlayController> {};
