#pragma once
#include "foundation/GameplayEventHub.h"

// The story battle's event hub: its flow, stage results, tutorial and guide-mission status.
class GamePlayController : public GameplayEventHub<GamePlayController> {};
