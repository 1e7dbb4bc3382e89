#include "engine/platform/DataFolder.h"

std::string DataFolder() { return DATA_FOLDER; }
