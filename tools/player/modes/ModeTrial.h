#pragma once
#include <vector>

class Game;

// Are the side modes as hard as they say? For some stages of the story it finds the weakest team that wins there, and
// sends that team into whatever is recommended for the stage.
//
//     tools/balance modes [STAGE…]
int PlayModes(Game& game, std::vector<int> stages);
