/*
 * Builds the one table of commands, runs typed lines against it, and holds the helpers that the
 * commands of all topics share. Each Add function puts its topic's commands into the table while
 * that is being built. A command typically checks its words with the helpers that refuse, changes
 * the player's data in memory, and calls Save last.
 */
#include "settings/developer/console/DevConsoleCommands.h"

#include <thread>

#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Scenes.h"
#include "engine/text/Format.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/AppVersion.h"
#include "gamedata/ZO_GamePlay.h"
#include "services/Deployment.h"
#include "services/Services.h"

ConsoleAnswer DevConsoleCommands::Run(const std::string& line) { return Table().Run(line, HasPlayer()); }

// Until the first entry into play, the sections are still on their way.
bool DevConsoleCommands::HasPlayer() {
    return ZO_PlayerData::loginTrackerState == LoginTrackerState::Valid && !ZO_GamePlay::firstEnter;
}

const CommandTable& DevConsoleCommands::Table() {
    // Built on the first call and kept from then on. Find returns the first match, so of two
    // commands with the same name the later one could not be reached.
    static const CommandTable table = [] {
        CommandTable all;
        for (const auto add : {AddConsole, AddClock, AddScreens, AddStory, AddMoney, AddHunter, AddMonsters, AddWeapons,
                               AddCollections, AddModes})
            add(all);
        // Testers' notes and scripts still name these.
        for (const char* name : {"Offline", "EventData", "EggEvent", "CheckTick", "DataCopy", "RankUp", "ClearTutorial",
                                 "Command", "ResetBattlePass", "GetSo", "Chart", "ShowChatChannel", "OneKill"})
            all.Add(name, "[n]", "Does nothing", [] {});
        return all;
    }();
    return table;
}

void DevConsoleCommands::AddConsole(CommandTable& table) {
    // Table() is asked for when the command runs. Asking while AddConsole runs would enter the
    // table's initialisation a second time.
    const auto help = [] {
        for (const CommandTable::Command& command : Table().All())
            CommandTable::Print(Format("{0} {1}: {2}", command.name, command.arguments, command.description));
    };
    const auto sysinfo = [] {
        const Platform& platform = Platform::Get();
        CommandTable::Print(Format("Wildpact {0}, title {1}, scene {2}", kAppVersion, Services::Get().backend->titleId,
                                   Scenes::Name()));
        CommandTable::Print(Format("{0} cores, canvas {1}x{2}, language {3}", std::thread::hardware_concurrency(),
                                   platform.CanvasSize().x, platform.CanvasSize().y, platform.Language()));
        CommandTable::Print("Data folder: " + platform.folders.device);
    };
    table.Add("help", "", "Prints all commands", help, Needs::Nothing);
    table.Add("sysinfo", "", "Prints system information", sysinfo, Needs::Nothing);
}

void DevConsoleCommands::Save(ZO_ReservePacket sections) {
    ZO_PlayerData::KeepOnDevice();
    // The sections join those already reserved, whereas showBusy is overwritten with this
    // command's choice. Both must be set before UpdatePlayerData.
    ZO_PlayerData::reservePacket.Add(sections);
    ZO_PlayerData::reservePacket.showBusy = sections.showBusy;
    ZO_PlayerData::UpdatePlayerData();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateTopContents);
}

void DevConsoleCommands::GoToGame() {
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
}

void DevConsoleCommands::RequireServiceSections() {
    // Any title but the live one passes; on the live one the ghost flag must be set.
    Require(Services::Get().backend->titleId != Deployment::kTitleLive || ZO_PlayerData::gamePlayData.ghost,
            "the live title lets only an operator write this; start with the marker folder \"qa\"");
}

int DevConsoleCommands::PartsAfter(int parts, int amount) {
    constexpr int kMostParts = 100'000'000;
    // Added in 64 bits, so that two large ints are refused instead of overflowing. A negative
    // amount takes copies away: 5 and -3 give 2, 5 and -6 are refused.
    RequireWithin(int64_t(parts) + amount, 0, kMostParts, "the number of spare copies");
    return parts + amount;
}

int DevConsoleCommands::PotentialOf(int wanted) {
    Require(wanted >= 0, "a potential begins at 0");
    return std::min(wanted, ZO_Constants::MAX_POTEN_LEVEL_COUNT);
}

bool DevConsoleCommands::IsOfGrade(int rating, const std::string& grade) {
    static const std::map<std::string, int> ratings = {{"c", 1}, {"b", 2}, {"a", 3}, {"s", 4}, {"ss", 5}};
    const auto found = ratings.find(grade);
    // "all" fits every rating, and "a" fits 3 alone. A word that is not in the map is read as "ss"
    // and fits 5.
    return grade == "all" || rating == (found == ratings.end() ? ratings.at("ss") : found->second);
}
