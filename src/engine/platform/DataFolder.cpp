#include "engine/platform/DataFolder.h"

#include <filesystem>

std::string DataFolder() {
    static const std::string folder =
        std::filesystem::weakly_canonical(std::filesystem::canonical("/proc/self/exe").parent_path() / "data");
    return folder;
}
