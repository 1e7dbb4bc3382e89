#pragma once
#include <filesystem>
#include <functional>
#include <string>

// Runs something in a process that may end at any moment. Answers what went wrong.
std::string InOwnProcess(const std::filesystem::path& log, const std::function<void()>& work);

// Everything but what would only be read after a damage.
void CopyFolder(const std::filesystem::path& from, const std::filesystem::path& to);

// A new, empty folder that goes with its owner.
class PassingFolder {
public:
    PassingFolder();
    ~PassingFolder();
    PassingFolder(const PassingFolder&) = delete;

    std::filesystem::path operator/(const std::string& name) const { return _path / name; }

private:
    std::filesystem::path _path;
};
