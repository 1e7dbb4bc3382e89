#pragma once
#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <tuple>
#include <vector>

// What a typed line came to: the lines that the console shows for it, or why nothing was done.
struct ConsoleAnswer {
    bool isRefused = false;
    std::string text;
};

// The commands of a console, and how a typed line becomes the call of one:
//
//     table.Add("AddWeapon", "id amount", "Gives spare copies", [](int id, int amount) {
//         CommandTable::Require(amount > 0, "the amount must be above 0");
//
// A command's parameters say how its words are read. A name in brackets, "[n]", is a word that may be typed and means
// nothing. A command makes all its demands before it changes anything: a refusal leaves it at once.
class CommandTable {
public:
    using Words = std::span<const std::string>;
    enum class Needs { Nothing, Player };

    struct Command {
        std::string name, arguments, description;
        Needs needs = Needs::Player;
        size_t wordCount = 0;
        std::function<void(Words)> run;
    };
    // A whole number from 1 on. Records whose levels are all 0 count as lost, and that ends the game.
    struct Level {
        static constexpr int kHighest = 100'000;
        int value = 1;
        operator int() const { return value; }
    };

    template <class Lambda>
    void Add(const char* name, const char* arguments, const char* description, Lambda run,
             Needs needs = Needs::Player) {
        Bind({name, arguments, description, needs}, +run);
    }
    const std::vector<Command>& All() const { return _commands; }
    const Command* Find(const std::string& name) const;  // in any case of letters
    ConsoleAnswer Run(const std::string& line, bool hasPlayer) const;

    // For the command that runs.
    [[noreturn]] static void Refuse(std::string why);
    static void Require(bool condition, const std::string& why);
    static void RequireWithin(int64_t value, int64_t lowest, int64_t highest, const char* what);
    static void Print(const std::string& line);

private:
    static void Read(const std::string& word, std::string& into) { into = word; }
    static void Read(const std::string& word, int& into);
    static void Read(const std::string& word, double& into);
    static void Read(const std::string& word, Level& into);

    template <class... Parameters>
    void Bind(Command command, void (*run)(Parameters...)) {
        command.wordCount = sizeof...(Parameters);
        command.run = [run](Words words) {
            std::tuple<std::decay_t<Parameters>...> values;
            [[maybe_unused]] auto word = words.begin();
            std::apply([&](auto&... value) { (Read(*word++, value), ...); }, values);
            std::apply(run, values);
        };
        _commands.push_back(std::move(command));
    }

    std::vector<Command> _commands;
    static inline std::string _printed;
};
