#pragma once
#include <filesystem>
#include <functional>
#include <string>

// Runs something in a process that may end at any moment. Answers what went wrong.
std::string InOwnProcess(const std::filesystem::path& log, const std::function<void()>& work);

// Everything but what would only be read after a damage.
void CopyFolder(const std::filesystem::path& from, const std::filesystem::path& to);
