#pragma once
#include <functional>

class Game;

// Into the bare fight, whatever is asked on the way.
void SignIn(Game& game);
// Back into it.
void Rest(Game& game);
// Starts a closed game and signs in, to a fight that stands still: nothing is earned but by the player.
void StartAtRest(Game& game);
// The team fights on for longer than any account has played, so that the next start can tell whether it was kept.
void PlayOnAlone(Game& game);
bool HasPlayedOnAlone();
// For Game::meanwhile: the fight behind has the progress sent all the time, as at stages with gifts.
std::function<void()> ManyUploads();
