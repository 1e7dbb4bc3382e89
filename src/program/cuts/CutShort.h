#pragma once
#include <string>

class Game;

// How a game ends in the midst of something. After some it goes on: the line is dead for a minute, the services refuse
// for a moment, half of all messages are lost for a while.
enum class CutEnd { Killed, Closed, Elsewhere, Alone, Offline, Refused, Lossy };

// Plays these steps of a script twice: to their end, in a copy of the world; and in earnest until the given moment at
// which something may be on its way (engine/data/CutPoint.h), counted round and round. There the game is cut short, and
// started again. The player then has all that was theirs before the steps, or after them. Answers what is wrong.
// With an odd moment, the progress is sent all the time, as a team at stages with gifts has it.
//
// Begins and ends in the bare fight.
std::string CutShort(Game& game, CutEnd end, int moment, const std::string& steps);
