#pragma once
#include <map>
#include <optional>
#include <string>

#include "tools/player/Player.h"

// How the player has fared in one side mode.
class Outings {
public:
    // Asking for a mode says that it is open.
    static Outings& In(const std::string& mode, const Player& player);
    static const std::map<std::string, Outings>& All() { return Modes(); }

    // After a defeat a player first gets on in the story, or sleeps on it.
    bool Dares(const Player& player) const;
    void Count(Player& player, int level, bool isWin, double seconds);

    std::string name;
    Moment opened;
    std::optional<Moment> firstWin;
    int wins = 0, defeats = 0, highest = 0;
    double secondsFought = 0;

private:
    static std::map<std::string, Outings>& Modes();

    int _daresFrom = 0;  // stage
    double _daresAt = 0;
};
