/*
 * Splits a typed line at its blanks, finds the command that the first word names, checks how many
 * words follow and calls it with them. Refusals travel as an exception: Require, RequireWithin and
 * the functions that read numbers all end in Refuse, whose throw leaves the command at that point,
 * and Run turns it into a refused answer. What a command prints gathers in the shared _printed
 * until Run hands it over.
 */
#include "settings/developer/console/CommandTable.h"

#include <strings.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>
#include <sstream>
#include <utility>

#include "engine/text/Format.h"

namespace {

struct CommandRefusal {
    std::string why;
};

std::vector<std::string> WordsOfLine(const std::string& line) {
    std::istringstream words(line);
    return {std::istream_iterator<std::string>(words), {}};
}

// from_chars stops at the first character that doesn't fit, so the end is compared too: "-5"
// passes, while "12x", "+5" and a number too large for the type fail.
template <class Number>
bool ReadWholeWord(const std::string& word, Number& into) {
    const char* end = word.data() + word.size();
    const auto result = std::from_chars(word.data(), end, into);
    return result.ec == std::errc() && result.ptr == end;
}

}  // namespace

const CommandTable::Command* CommandTable::Find(const std::string& name) const {
    const auto found = std::ranges::find_if(
        _commands, [&](const Command& command) { return strcasecmp(command.name.c_str(), name.c_str()) == 0; });
    return found == _commands.end() ? nullptr : &*found;
}

ConsoleAnswer CommandTable::Run(const std::string& line, bool hasPlayer) const {
    const std::vector<std::string> words = WordsOfLine(line);
    const Command* command = words.empty() ? nullptr : Find(words.front());
    if (!command) return {.isRefused = true, .text = "No such command; \"help\" lists them."};

    // A command that was refused after printing leaves its lines behind; they must not show up in
    // the next answer.
    _printed.clear();
    try {
        const Words given = Words(words).subspan(1);
        // The least is the number of parameters, the most is the number of words in the arguments
        // text. "id amount" with two parameters takes exactly 2 words, "[n]" with none takes 0 or
        // 1.
        Require(given.size() >= command->wordCount && given.size() <= WordsOfLine(command->arguments).size(),
                Format("write \"{0} {1}\"", command->name, command->arguments));
        Require(hasPlayer || command->needs == Needs::Nothing, "nobody has signed in");
        command->run(given);
    } catch (const CommandRefusal& refusal) {
        return {.isRefused = true, .text = command->name + ": " + refusal.why};
    }
    return {.text = std::exchange(_printed, {})};
}

void CommandTable::Refuse(std::string why) { throw CommandRefusal{std::move(why)}; }

void CommandTable::Require(bool condition, const std::string& why) {
    if (!condition) Refuse(why);
}

void CommandTable::RequireWithin(int64_t value, int64_t lowest, int64_t highest, const char* what) {
    Require(value >= lowest && value <= highest, Format("{0} goes from {1} to {2}", what, lowest, highest));
}

void CommandTable::Print(const std::string& line) {
    if (!_printed.empty()) _printed += '\n';
    _printed += line;
}

void CommandTable::Read(const std::string& word, int& into) {
    Require(ReadWholeWord(word, into), word + " is no whole number");
}

void CommandTable::Read(const std::string& word, double& into) {
    // from_chars also accepts "inf" and "nan", which would slip through a command's own limits or
    // spoil its sums.
    Require(ReadWholeWord(word, into) && std::isfinite(into), word + " is no number");
}

void CommandTable::Read(const std::string& word, Level& into) {
    Read(word, into.value);
    RequireWithin(into.value, 1, Level::kHighest, "a level");
}
