#pragma once
#include "engine/data/Record.h"

// Which list of an event a reward belongs to; in the reach event: whose count opens it.
ENUM(EventSub, No, Gold, Free, My, All, Final)
