#include "settings/AudioManager.h"

#include "engine/sound/Sounds.h"

namespace {

constexpr const char* kMusic = "Music";
constexpr const char* kEffects[] = {"Hunter", "Monster", "Pet", "UISound"};

}  // namespace

AudioManager& AudioManager::Instance() {
    static Ref<AudioManager> instance;
    if (!instance) instance = World::FindComponent<AudioManager>();
    if (!instance) {
        Object& container = World::Create("AudioContainer");
        container.KeepAcrossScenes();
        instance = container.Add<AudioManager>();
    }
    return *instance;
}

bool AudioManager::PlaySound(std::string_view id, float delay, float volume) {
    if (id.empty()) return false;
    const int playing = Sounds::Count(id);
    if (playing >= Instance().MaxSoundNum) return false;
    if (playing > 0 && std::ranges::find(audioOnceSameTime, id) != audioOnceSameTime.end()) return false;
    return Sounds::Play(id, volume, delay);
}

void AudioManager::StopSound(std::string_view id) { Sounds::Stop(id); }
int AudioManager::GetPlayingAudioNumber(std::string_view id) { return Sounds::Count(id); }
void AudioManager::PauseSound() { Sounds::PauseEffects(); }
void AudioManager::UnPauseSound() { Sounds::ResumeEffects(); }

void AudioManager::PlayMusic(MusicName name, Force force) {
    MusicName& current = Instance().curMusicName;
    if (force == Force::No && name == current) return;
    current = name;
    Sounds::PlayMusic(NameOf(name));
}

void AudioManager::PlayMusic(std::string_view id) {
    Instance().curMusicName = MusicName::None;  // or the piece before would count as playing still
    Sounds::PlayMusic(id);
}

void AudioManager::ResumeMusic() {
    const MusicName current = Instance().curMusicName;
    if (!Sounds::IsMusicPlaying() && current != MusicName::None) Sounds::PlayMusic(NameOf(current));
}

void AudioManager::StopMusic() { Sounds::StopMusic(); }
void AudioManager::PauseMusic() { Sounds::PauseMusic(); }
void AudioManager::UnPauseMusic() { Sounds::ResumeMusic(); }

Routine AudioManager::UnPauseMusicWhenBattleHeighEnd() {
    co_await Frames(1);
    UnPauseMusic();
}

void AudioManager::StopAll() { Sounds::StopAll(); }
void AudioManager::PauseAll() {
    PauseSound();
    PauseMusic();
}
void AudioManager::UnPauseAll() {
    UnPauseSound();
    UnPauseMusic();
}

float AudioManager::MusicVolume() { return Sounds::Volume(kMusic); }
void AudioManager::SetMusicVolume(float volume) { Sounds::SetVolume(kMusic, volume); }
float AudioManager::SoundVolume() { return Sounds::Volume("UISound"); }
void AudioManager::SetSoundVolume(float volume) {
    for (const char* category : kEffects) Sounds::SetVolume(category, volume);
}

void AudioManager::OnPause(bool paused) { Sounds::Hush(paused); }
