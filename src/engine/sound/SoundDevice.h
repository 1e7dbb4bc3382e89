#pragma once
#include <SDL_mixer.h>  // its versions name their structs differently

#include <atomic>
#include <thread>

#include "engine/Common.h"

// What makes sounds heard. Only Sounds talks to it. A thread opens the device and decodes the files, because both take
// longer than the first picture may; until then, and without a device, every call is harmless.
class SoundDevice {
public:
    SoundDevice(std::vector<std::string> effects, std::vector<std::string> music);
    ~SoundDevice();  // may hang with the desktop's sound server

    // Nothing will be heard any more: the sound server has ended, or the card was pulled out.
    bool IsLost() const;

    int Play(int effect, float volume);  // the channel; -1 when the effect can't be heard
    void SetVolume(int channel, float volume);
    void Pause(int channel, bool paused);
    void Stop(int channel);

    void PlayMusic(int piece);
    void StopMusic();
    void PauseMusic(bool paused);
    void SetMusicVolume(float volume);
    void Frame();  // starts the next piece when the last one has faded

private:
    void Load(const std::vector<std::string>& effects, const std::vector<std::string>& music);
    void Close();

    std::vector<std::atomic<Mix_Chunk*>> _effects;
    std::vector<std::atomic<Mix_Music*>> _music;
    int _next = -1;
    bool _musicPaused = false;
    float _musicVolume = 1;
    std::atomic<bool> _open = false, _hasBegun = false, _closing = false;
    std::thread _loader;
};
