#pragma once
#include <string>

#include "foundation/app/GameplayEventHub.h"

// The event hub of player actions that a guide mission counts.
class ZO_GuideMissionController : public GameplayEventHub<ZO_GuideMissionController, std::string> {};
