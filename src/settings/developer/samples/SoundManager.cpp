/*
 * Plays the sample's music and effects through AudioManager, scaled by its own volumes and muted
 * by GlobalValue's switches. Activation remembers the current music volume and deactivation puts
 * it back.
 */
#include "settings/developer/samples/SoundManager.h"

#include "engine/platform/Platform.h"
#include "settings/AudioManager.h"
#include "settings/developer/samples/GlobalValue.h"

void SoundManager::OnEnable() {
    // Must come before PlayMusic, which overwrites this volume.
    _gamesVolume = AudioManager::MusicVolume();
    PlayMusic(musicsGame, musicsGameVolume);
}

void SoundManager::OnDisable() { AudioManager::SetMusicVolume(_gamesVolume); }

void SoundManager::PlayMusic(const std::string& id, float volume) {
    // With music switched off the piece still starts, but at volume 0.
    MusicVolume = GlobalValue::isMusic ? volume : 0;
    PauseMusic(false);
    AudioManager::PlayMusic(id);
}

void SoundManager::PauseMusic(bool isMuted) const { AudioManager::SetMusicVolume(isMuted ? 0 : MusicVolume); }

void SoundManager::PlaySfx(const std::string& id, float volume) const {
    if (GlobalValue::isSound) AudioManager::PlaySound(id, 0, SoundVolume * volume);
}

void SoundManager::PlaySfx(std::span<const std::string> ids, float volume) const {
    // An empty list plays nothing.
    if (!ids.empty()) PlaySfx(ids[Platform::Get().random.Int(0, int(ids.size()))], volume);
}
