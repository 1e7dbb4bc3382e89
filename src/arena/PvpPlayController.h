#pragma once
#include "foundation/GameplayEventHub.h"

// The event hub of fights against other players' teams.
class PvpPlayController : public GameplayEventHub<PvpPlayController> {};
