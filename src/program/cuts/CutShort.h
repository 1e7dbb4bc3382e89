#pragma once
#include <string>

class Game;

// How a game ends in the midst of something. Offline is no end: the line is dead for a minute.
enum class CutEnd { Killed, Closed, Offline, Elsewhere };

// Plays these steps of a script twice: to their end, in a copy of the world; and in earnest until the given moment at
// which something may be on its way (engine/data/CutPoint.h), counted round and round. There the game is cut short, and
// started again. The player then has all that was theirs before the steps, or after them. Answers what is wrong.
//
// Begins and ends in the bare fight.
std::string CutShort(Game& game, CutEnd end, int moment, const std::string& steps);
