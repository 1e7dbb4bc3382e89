#pragma once
#include <span>

#include "foundation/utils/Singletons.h"

// The sample game's sound: one piece of music, and effects by their ids. Wildpact itself uses AudioManager, whose
// volume of music this borrows while it is active.
class SoundManager : public SoftSingleton<SoundManager> {
    COMPONENT(SoundManager, SoftSingleton<SoundManager>)

public:
    std::string musicsGame, soundClick;
    float musicsGameVolume = 0.5f, SoundVolume = 1;
    FIELDS(musicsGame, soundClick, musicsGameVolume, SoundVolume)

    void PlayMusic(const std::string& id, float volume);
    void PauseMusic(bool isMuted) const;
    void PlaySfx(const std::string& id, float volume = 1) const;
    void PlaySfx(std::span<const std::string> ids, float volume = 1) const;  // one of them
    void Click() const { PlaySfx(soundClick); }

    void OnEnable() override;
    void OnDisable() override;

private:
    float MusicVolume = 0.5f, _gamesVolume = 0;
};
