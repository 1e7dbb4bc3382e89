/*
 * Checks that developer tools stay out of a player's world, and that the stored options match
 * those in use. Neither check keeps state or changes a setting; both compare what they read at
 * that moment.
 */
#include <filesystem>

#include "backend/ZO_PlayerData.h"
#include "engine/data/Preferences.h"
#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "program/monkey/Invariant.h"

namespace {

const Invariant kToolsStayHidden("no tap or key brings a player to a developer's tool", Invariant::Always, [] {
    // Either the ghost flag or a "console" entry in the device folder makes a developer, for whom
    // the tools may be present.
    const bool isDeveloper =
        ZO_PlayerData::gamePlayData.ghost || std::filesystem::exists(Platform::Get().folders.device + "/console");
    for (const char* tool : {"DevConsole", "Debug_FpsToText", "Debug_GameMode", "Debug_TimeControl",
                             "Debug_UIStageMoveControll", "DebugTextManager"})
        if (!isDeveloper && World::Find(tool)) return Invariant::Unless(false, tool);
    return std::string();
});

const Invariant kOptionsAreKept("the device has kept the volumes and the language", Invariant::AtRest, [] {
    const std::string language = Preferences::GetText("Language");
    // Volumes may differ by less than 0.001, so 0.5 and 0.5004 agree. An empty stored language
    // passes, whatever language is in use.
    const bool holds = std::abs(Preferences::GetFloat("Music") - SystemOption::GetMusicVolue()) < 0.001f &&
                       std::abs(Preferences::GetFloat("Sound") - SystemOption::GetSoundVolue()) < 0.001f &&
                       (language.empty() || language == Localisation::Language());
    return Invariant::Unless(holds, Format("music {0}, sound {1}, {2}", Preferences::GetFloat("Music"),
                                           Preferences::GetFloat("Sound"), language));
});

}  // namespace
