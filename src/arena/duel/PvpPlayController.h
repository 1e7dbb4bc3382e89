#pragma once
#include "foundation/app/GameplayEventHub.h"

// The event hub of fights against other players' teams.
class PvpPlayController : public GameplayEventHub<PvpPlayController> {};
