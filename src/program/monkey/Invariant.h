#pragma once
#include <functional>
#include <string>
#include <vector>

// Something that must hold whatever a player does. The script step `check` asks all of them, and the monkey takes that
// step after each of its own. A subsystem keeps its invariants in a file of its own beside this one:
//
//     const Invariant kDecksAreSmall("a deck has at most three monsters", Invariant::Always, [] {
//         return Invariant::Unless(deck.size() <= 3, ToJson(deck));
//     });
//
// A process plays one account, so a check may remember earlier values in a static. It runs only for a signed-in player.
class Invariant {
public:
    enum When {
        Always,
        AtRest,  // in the story's bare fight: nothing is open, and the services have had time to answer
    };
    // Answers what is wrong; empty when all is well.
    using Check = std::function<std::string()>;

    Invariant(std::string name, When when, Check check);
    static std::string Unless(bool holds, const std::string& wrong) { return holds ? "" : "(" + wrong + ")"; }

    // The first that is broken, with what is wrong; empty when all hold.
    static std::string FindBroken(When moment);

private:
    static std::vector<const Invariant*>& All();

    std::string _name;
    When _when;
    Check _check;
};
