#pragma once
#include "engine/data/Record.h"

// The period within which a product can be bought a limited number of times.
ENUM(LimitedType, No, Day, Week, Month, Year, Infinity, EventGoods)
