#pragma once
#include "engine/Common.h"

// Sounds and music by name, as the build rendered them from assets/sound. Every sound belongs to a category with a
// volume of its own. Without a device nothing is heard, but all of it plays, lasts and is counted just the same.
class Sounds {
public:
    // Opens the sound device and decodes the files, beside the running game. Until that is done effects are silent
    // and music waits. Close it before the program ends.
    static void OpenDevice();
    static void CloseDevice();

    // False for a sound that doesn't exist.
    static bool Play(std::string_view id, float volume = 1, float delay = 0);
    static int Count(std::string_view id);  // copies that play or wait for their delay
    static void Stop(std::string_view id);
    static void PauseEffects();  // all that plays now, but not the music
    static void ResumeEffects();

    // One piece at a time, from its start and over again; the one before fades away.
    static void PlayMusic(std::string_view id);
    static bool IsMusicPlaying();
    static void StopMusic();
    static void PauseMusic();
    static void ResumeMusic();

    static void StopAll();

    // From 0 to 1; what plays follows at once.
    static float Volume(std::string_view category);
    static void SetVolume(std::string_view category, float volume);

    // Nothing is heard while the game is out of sight.
    static void Hush(bool hushed);
};
