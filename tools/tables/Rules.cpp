#include "tables/Rules.h"

void Rules::CheckAll() {}
