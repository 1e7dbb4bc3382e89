#pragma once
#include "gamedata/ZO_GamePlay.h"
#include "records/GameplayEventType.h"
#include "settings/AudioManager.h"

// What one side mode sets in the flow that all of them share. A code that a mode lacks stays No.
struct Mode {
    Event<GameplayEventType, int, int>& hub;
    ZO_GamePlay::GameMode gameMode;
    std::optional<AudioManager::MusicName> music;  // none: the story's plays on
    GameplayEventType enter{}, again{}, leave{};
    GameplayEventType end{};     // its first argument is 1 for a win
    GameplayEventType reopen{};  // opens the mode's screen, back in the story
    const char* retreatQuestion = "";
    bool keepsSkillBuffs = false;  // those of the fight before, as far as they are not timed
    bool darkens = false;          // the background, while a mighty skill is cast
};
