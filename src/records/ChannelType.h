#pragma once
#include "engine/data/Record.h"

// The player's server channel: it decides which rankings and chat channels the player sees.
ENUM(ChannelType, None, Channel01, Channel02)
