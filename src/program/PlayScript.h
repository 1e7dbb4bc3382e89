#pragma once
#include <string>
#include <vector>

class Game;

// Plays the game as a person would, by a short list of steps; a developer's tool.
//
//   newcomer NAME      a new player's way from the title to the first fight
//   wait 30            game seconds
//   press NAME         taps the object of that name, once it is there to be tapped
//   hold NAME SECONDS
//   drag X Y X Y       in canvas pixels, from the lower left corner
//   type TEXT          into the open input field
//   back               the back key
//   leave SECONDS      the game is out of sight for so long
//   scene NAME         opens a scene
//   picture FILE.png   what the screen shows
//   expect NAME        fails when no such object is shown; absent NAME fails when one is
class PlayScript {
public:
    // Steps are separated by semicolons or lines; # starts a comment.
    explicit PlayScript(const std::string& steps);

    // True when every step did what it should; else says which did not.
    bool Run(Game& game);

private:
    bool Step(Game& game, const std::string& word, const std::string& rest);
    std::vector<std::string> _steps;
};
