#include "engine/platform/DataFolder.h"

#include <cstdlib>
#include <filesystem>

std::string DataFolder() {
    static const std::string folder =
        std::filesystem::weakly_canonical(std::filesystem::canonical("/proc/self/exe").parent_path() / "data");
    return folder;
}

// An editor that came as a snap names a folder of its present version here, also for what is started in its terminal.
// Other terminals know nothing of it, and it goes with the snap. Whoever has played there goes on there.
std::string SaveFolder() {
    const char* home = std::getenv("HOME");
    const char* data = std::getenv("XDG_DATA_HOME");
    const std::string usual = std::string(home ? home : ".") + "/.local/share/wildpact";
    if (!data || !*data) return usual;
    std::string wanted = std::string(data) + "/wildpact";
    const bool isSnaps = home && wanted.starts_with(std::string(home) + "/snap/");
    return isSnaps && !std::filesystem::exists(wanted) ? usual : wanted;
}

std::string NamedFolder(const std::string& name) {
    const char* home = std::getenv("HOME");
    const bool isAtHome = home && name.starts_with("~/") && !std::filesystem::exists(name);
    return isAtHome ? home + name.substr(1) : name;
}
