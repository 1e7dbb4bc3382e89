#pragma once
#include "engine/scene/Pool.h"

// An effect of the pool "GameEffect". They are drawn to the right; mirrored ones face left. None when the name is empty
// or the pool has no such template.
Object* SpawnEffect(std::string_view templateName, Vec3 position, bool isMirrored);
// The same, and it goes by itself.
Object* ShowEffect(std::string_view templateName, Vec3 position, bool isMirrored, float seconds);
// The sign of a battle that is won or lost, which goes along with the camera.
void ShowOutcome(std::string_view templateName, Object& camera);

// Ends a bullet's old flight, whose end would hide the new one, and forgets where it was before.
void BeginFlight(Object& bullet);
