#pragma once
#include <filesystem>
#include <optional>
#include <string>

// Its bytes; none when it can't be opened.
std::optional<std::string> ReadWholeFile(const std::filesystem::path& file);
