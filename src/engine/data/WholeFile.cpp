/*
 * Reads a file's raw bytes in one go; an empty file gives an empty string, not nullopt.
 */
#include "engine/data/WholeFile.h"

#include <fstream>
#include <sstream>

std::optional<std::string> ReadWholeFile(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    if (!in) return std::nullopt;
    std::ostringstream bytes;
    bytes << in.rdbuf();
    return std::move(bytes).str();
}
