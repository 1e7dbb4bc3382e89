#pragma once
#include "engine/scene/Pool.h"

// An effect of the pool "GameEffect" that goes by itself. They are drawn to the right; mirrored ones face left. None
// when the name is empty or the pool has no such template.
Object* ShowEffect(std::string_view templateName, Vec3 position, bool isMirrored, float seconds);

// Ends a bullet's old flight, whose end would hide the new one, and forgets where it was before.
void BeginFlight(Object& bullet);
