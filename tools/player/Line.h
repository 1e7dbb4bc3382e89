#pragma once
#include <functional>
#include <string>
#include <vector>

class Player;

// A promise about the game's pace, judged when the run has ended. One that is missed makes the tool exit with 1.
//
//     const Line kQuickTutorial("the tutorial is done within the first hour", [](const Player& player) {
//         const std::optional<Moment> done = player.progress.tutorialDone;
//         return Line::Verdict{done && done->elapsed <= kHour, done ? Duration(done->elapsed) : "never"};
//     });
struct Line {
    struct Verdict {
        bool isMet = false;
        std::string figures;
        bool isDue = true;
    };
    // The run was too short to tell, or the line is about the other player.
    static Verdict NotDue() { return {.isMet = true, .isDue = false}; }
    using Judge = std::function<Verdict(const Player&)>;

    Line(std::string promise, Judge judge) : promise(std::move(promise)), judge(std::move(judge)) {
        All().push_back(this);
    }
    static std::vector<const Line*>& All() {
        static std::vector<const Line*> all;
        return all;
    }

    std::string promise;
    Judge judge;
};
