/*
 * Ties the two sources of chance to their generators: the platform's shared one, and a private
 * engine seeded once, when constructed.
 */
#include "foundation/utils/WeightedRandomizer.h"

#include <chrono>

#include "engine/platform/Platform.h"

double EngineRandomizationProvider::NextRandomValue() { return Platform::Get().random.Float(); }

SystemRandomizationProvider::SystemRandomizationProvider()
    : rand(std::chrono::system_clock::now().time_since_epoch().count()) {}
