#pragma once
#include <string>

#include "foundation/app/GameplayEventHub.h"

// The event hub of player actions that a tutorial step waits for.
class ZO_TutorialController : public GameplayEventHub<ZO_TutorialController, std::string> {};
