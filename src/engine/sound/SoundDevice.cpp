#include "engine/sound/SoundDevice.h"

#include <SDL.h>
#include <dlfcn.h>

#include <semaphore>

namespace {

std::binary_semaphore mixer{1};  // serves one device at a time; what hangs in closing keeps it

constexpr int kRate = 44100, kBuffer = 1024;  // 23 ms between a call and its sound
constexpr int kChannels = 32;
constexpr int kFade = 400;                      // milliseconds
constexpr SDL_AudioDeviceID kMixersDevice = 2;  // SDL's number of the first that is opened

int ToMixer(float volume) { return int(std::lround(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME)); }

void PassOver(const char*, int, const char*, int, const char*, ...) {}

// Without a sound card ALSA prints a line for each thing that it tried; ours is enough.
void SilenceAlsa() {
    using Complaint = void (*)(const char*, int, const char*, int, const char*, ...);
    if (void* set = dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler"))
        reinterpret_cast<int (*)(Complaint)>(set)(&PassOver);
}

}  // namespace

SoundDevice::SoundDevice(std::vector<std::string> effects, std::vector<std::string> music)
    : _effects(effects.size()),
      _music(music.size()),
      _loader([this, effects = std::move(effects), music = std::move(music)] {
          mixer.acquire();
          Load(effects, music);
          SDL_TLSCleanup();  // its last error, which SDL frees only for threads of its own
      }) {}

SoundDevice::~SoundDevice() {
    _closing = true;
    _loader.join();
    if (_open) Close();
    mixer.release();
}

void SoundDevice::Close() {
    Mix_HaltChannel(-1);
    Mix_HaltMusic();
    for (const auto& effect : _effects) Mix_FreeChunk(effect);
    for (const auto& piece : _music) Mix_FreeMusic(piece);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void SoundDevice::Load(const std::vector<std::string>& effects, const std::vector<std::string>& music) {
    SilenceAlsa();
    // SDL counts: to quit its audio once more than it was begun takes the window's events away.
    const bool hasDriver = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
    if (!hasDriver || Mix_OpenAudioDevice(kRate, AUDIO_S16SYS, 2, kBuffer, nullptr, 0) < 0) {
        std::fprintf(stderr, "no sound: %s\n", Mix_GetError());
        if (hasDriver) SDL_QuitSubSystem(SDL_INIT_AUDIO);  // or a thread of its own goes on looking for a card
        return;
    }
    Mix_AllocateChannels(kChannels);
    _hasBegun = SDL_GetAudioDeviceStatus(kMixersDevice) == SDL_AUDIO_PLAYING;
    _open = true;
    for (size_t i = 0; i < music.size() && !_closing; ++i) _music[i] = Mix_LoadMUS(music[i].c_str());
    for (size_t i = 0; i < effects.size() && !_closing; ++i) _effects[i] = Mix_LoadWAV(effects[i].c_str());
}

bool SoundDevice::IsLost() const { return _hasBegun && SDL_GetAudioDeviceStatus(kMixersDevice) == SDL_AUDIO_STOPPED; }

int SoundDevice::Play(int effect, float volume) {
    Mix_Chunk* chunk = _effects[effect];
    if (!chunk) return -1;
    int channel = 0;
    while (channel < kChannels && Mix_Playing(channel)) ++channel;
    if (channel == kChannels) return -1;
    Mix_Volume(channel, ToMixer(volume));
    return Mix_PlayChannel(channel, chunk, 0);
}

void SoundDevice::SetVolume(int channel, float volume) { Mix_Volume(channel, ToMixer(volume)); }
void SoundDevice::Stop(int channel) { Mix_HaltChannel(channel); }
void SoundDevice::Pause(int channel, bool paused) {
    if (paused)
        Mix_Pause(channel);
    else
        Mix_Resume(channel);
}

void SoundDevice::PlayMusic(int piece) {
    StopMusic();
    _next = piece;
}

void SoundDevice::StopMusic() {
    _next = -1;
    if (!_open) return;
    if (_musicPaused)
        Mix_HaltMusic();
    else
        Mix_FadeOutMusic(kFade);
}

void SoundDevice::PauseMusic(bool paused) {
    _musicPaused = paused;
    if (!_open) return;
    if (paused)
        Mix_PauseMusic();
    else
        Mix_ResumeMusic();
}

void SoundDevice::SetMusicVolume(float volume) {
    _musicVolume = volume;
    if (_open) Mix_VolumeMusic(ToMixer(volume));
}

void SoundDevice::Frame() {
    if (_next < 0 || _musicPaused || !_music[_next] || Mix_PlayingMusic()) return;
    Mix_VolumeMusic(ToMixer(_musicVolume));
    Mix_PlayMusic(_music[_next], -1);
    _next = -1;
}
