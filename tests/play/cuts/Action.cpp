/*
 * Reads actions.txt into a list of Action in the order of the file: a line that starts in the
 * first column begins a new action, and the indented lines below it add to that one.
 */
#include "Action.h"

#include <fstream>
#include <sstream>
#include <stdexcept>

std::vector<Action> Action::ReadAll() {
    std::vector<Action> actions;
    std::ifstream file("tests/play/cuts/actions.txt");
    for (std::string line; std::getline(file, line);) {
        if (line.empty() || line[0] == '#') continue;
        if (line[0] != ' ') {
            // The first colon ends the name, so a name can't hold one.
            const size_t colon = line.find(':');
            if (colon == std::string::npos) throw std::runtime_error(line + ": a name and a colon are wanted");
            std::istringstream uses(line.substr(colon + 1));
            Action& action = actions.emplace_back(Action{.name = line.substr(0, colon)});
            for (std::string word; uses >> word;) action.uses.push_back(word);
            continue;
        }
        const std::string words = line.substr(line.find_first_not_of(' ')), first = "first ";
        // With no action yet, size() - 1 wraps round and at() throws, so an indented line can't
        // come before the first name.
        Action& action = actions.at(actions.size() - 1);
        if (words.starts_with("open:"))
            action.isOpen = true;
        else if (words.starts_with(first))
            action.first += words.substr(first.size()) + '\n';
        else
            action.steps += words + '\n';
    }
    return actions;
}
