#pragma once
#include <functional>
#include <string>
#include <vector>

class Player;

// Something that the player does when looking in. A topic keeps its habits in a file of its own:
//
//     const Habit kReadsMail("mail", Habit::Claim, 60, [](Player& player) { … });
//
// A habit begins and ends in the story's bare fight. It goes through the managers and commits that the screens use, so
// that rules and refusals are the game's: no console, no real money, no writing into records. What it earns and spends
// is booked under its name. A process plays one account, so a habit may remember things in a static.
struct Habit {
    // The order within a look; habits of one turn go by their names.
    enum Turn { Claim, Play, Summon, Grow, Leave };
    using Deed = std::function<void(Player&)>;

    Habit(std::string name, Turn turn, double restMinutes, Deed deed);
    static const std::vector<const Habit*>& All() { return Registered(); }

    std::string name;
    Turn turn;
    double restMinutes;  // at least so long between two times; 0: at every look
    Deed deed;

private:
    static std::vector<const Habit*>& Registered();
};
