#pragma once
#include "backend/ZO_ReservePacket.h"
#include "settings/developer/console/CommandTable.h"

// What a tester can type: commands that rewrite the saved game, move the clock and open screens. A source file for each
// topic. No line may end the game, so a command refuses whatever the checks against lost data would take for a loss.
class DevConsoleCommands {
public:
    static ConsoleAnswer Run(const std::string& line);
    static const CommandTable& Table();
    static bool HasPlayer();

private:
    using Level = CommandTable::Level;
    using Needs = CommandTable::Needs;

    static void AddConsole(CommandTable& table);
    static void AddClock(CommandTable& table);
    static void AddScreens(CommandTable& table);
    static void AddStory(CommandTable& table);
    static void AddMoney(CommandTable& table);
    static void AddHunter(CommandTable& table);
    static void AddMonsters(CommandTable& table);
    static void AddWeapons(CommandTable& table);
    static void AddCollections(CommandTable& table);
    static void AddModes(CommandTable& table);

    static constexpr auto Require = CommandTable::Require;
    static constexpr auto RequireWithin = CommandTable::RequireWithin;

    // The row or record that a command is about; without one it is refused.
    template <class T>
    static T& Found(T* thing, const char* what) {
        if (!thing) CommandTable::Refuse(std::string("there is no such ") + what);
        return *thing;
    }
    // Keeps the sections on the device, uploads them, and has the top of the screen show them.
    static void Save(ZO_ReservePacket sections);
    static void GoToGame();
    static void RequireServiceSections();  // only a test world and an operator may write those
    static int PartsAfter(int parts, int amount);
    static int PotentialOf(int wanted);
    static bool IsOfGrade(int rating, const std::string& grade);
};
