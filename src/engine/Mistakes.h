#pragma once
#include <string>
#include <vector>

// What went wrong without stopping the game: a name that no picture, sound, text or dialog has, a fault in a template,
// a routine that threw. A player's game goes on; a script asks for them and fails.
class Mistakes {
public:
    // Prints it to the error output, unless it has been reported since the last Forget.
    static void Report(const std::string& what);
    // Those that are new since the last call.
    static std::vector<std::string> Take();
    static void Forget();
};
