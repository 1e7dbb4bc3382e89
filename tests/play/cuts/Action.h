#pragma once
#include <ostream>
#include <string>
#include <vector>

// Something that a player does and that moves something of value: a row of actions.txt.
struct Action {
    std::string name;
    std::vector<std::string> uses;  // the server functions and commits that carry it
    std::string first;              // steps of a script that lead to it
    std::string steps;
    bool isOpen = false;  // a fault is known

    static std::vector<Action> ReadAll();
    friend std::ostream& operator<<(std::ostream& out, const Action& action) { return out << action.name; }
};
