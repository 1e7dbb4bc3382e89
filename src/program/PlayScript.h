#pragma once
#include <string>
#include <vector>

class Game;

// Plays the game as a person would, by a list of steps; a developer's tool. docs/scripts.md lists the steps.
//
//     PlayScript("newcomer Rowan; press Shop; see Common/str_Confirm; picture shop").Run(game)
class PlayScript {
public:
    struct Step {
        std::string text;
        std::string file;  // empty for steps that came as a text
        int line = 0;
    };

    // Steps are separated by semicolons or lines; # starts a comment.
    explicit PlayScript(const std::string& steps, const std::string& file = "");
    // Throws when there is no such file.
    static PlayScript FromFile(const std::string& file);

    // True when every step did what it should. A step that fails ends the script; a fault on the screen or one of the
    // game's Mistakes lets it go on, and fail at its end. All of them are printed with their line.
    bool Run(Game& game, const std::string& pictureFolder = "build/pictures") const;

    // Also looks for English after every step, on a device of another language. For tours: the monkey meets names of
    // players everywhere, and tests change the language under an open screen.
    bool proofreads = false;

    const std::vector<Step>& Steps() const { return _steps; }

private:
    std::vector<Step> _steps;
};
