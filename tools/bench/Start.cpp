#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

#include "Bench.h"

// The game as people start it, up to its first picture: written, closed, and all cleaned up.
MEASURES(start) {
    const std::filesystem::path game = std::filesystem::read_symlink("/proc/self/exe").replace_filename("wildpact");
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("bench-start-" + std::to_string(getpid()));
    const std::string command = game.string() + " --off-screen --data '" + folder.string() + "' --do 'picture " + (folder / "first.png").string() + "'";
    bool works = true;
    const double time = Milliseconds([&] { works &= std::system(command.c_str()) == 0; });
    std::filesystem::remove_all(folder);
    Measure("from the command to the first picture, in ms", 300, works ? time : 1e9);
}
