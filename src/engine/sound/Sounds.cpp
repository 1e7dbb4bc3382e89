/*
 * Plays sounds and music by name and keeps its own account of what plays, so that the game runs
 * alike with and without a device. Play adds a Copy, Frame counts it down in unscaled time and
 * drops it, and the device merely makes it heard. The functions reach the state through Get, which
 * builds it on first use, reads the index and joins the world's frame event; the world's reset
 * throws it away. The device lives apart from the state and may be null at any time, so calls to
 * it are checked first.
 */
#include "engine/sound/Sounds.h"

#include <future>
#include <random>

#include "engine/Mistakes.h"
#include "engine/data/SaveData.h"
#include "engine/platform/Platform.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundDevice.h"

namespace {

constexpr std::string_view kMusic = "Music";

struct Sound {
    std::string category;
    std::vector<float> takes;  // seconds of each: the same sound at different pitches
    FIELDS(category, takes)

    int file = 0;  // the device's number of the first take
    int last = 0;  // the take that was heard last
};

struct Copy {
    // Points into State::sounds, which is filled once in Get. Map entries don't move, so the
    // pointer lasts as long as the state.
    Sound* sound;
    int take;
    float volume, delay, left;  // seconds until it starts, and then until it ends
    bool paused = false;
    int channel = -1;
};

struct State {
    std::map<std::string, Sound, std::less<>> sounds;
    std::map<std::string, float, std::less<>> volumes;
    std::vector<Copy> copies;
    Sound* music = nullptr;
    bool musicPaused = false;
    std::minstd_rand chance;  // not the game's own: a sound must not change a fight
};

std::unique_ptr<State> state;  // from the first use to the world's reset
std::unique_ptr<SoundDevice> device;
float lost = 0;  // for so many seconds

float VolumeOf(const Copy& copy) { return copy.volume * Sounds::Volume(copy.sound->category); }

void Start(Copy& copy) {
    if (device) copy.channel = device->Play(copy.sound->file + copy.take, VolumeOf(copy));
}

void PauseCopy(Copy& copy, bool paused) {
    // Set even without a channel, so that Frame also holds the countdown of a copy that waits or
    // can't be heard.
    copy.paused = paused;
    if (device && copy.channel >= 0) device->Pause(copy.channel, paused);
}

void Frame(float seconds) {
    for (Copy& copy : state->copies) {
        if (copy.paused) continue;
        // With a delay of 0.02 and frames of 0.016, the first frame leaves 0.004 and the second
        // starts the copy; its own time begins to run in the third.
        if (copy.delay <= 0)
            copy.left -= seconds;
        else if ((copy.delay -= seconds) <= 0)
            Start(copy);
    }
    std::erase_if(state->copies, [](const Copy& copy) { return copy.left <= 0; });
    if (!device) return;
    device->Frame();
    // A server that starts anew needs a moment; until then, SDL might take its card.
    constexpr float kUntilServerIsBack = 10;
    // One good frame sets the count back to 0. A device that never began is not lost, so a
    // reopening that finds no card isn't repeated.
    lost = device->IsLost() ? lost + seconds : 0;
    if (lost < kUntilServerIsBack) return;
    Sounds::CloseDevice();
    Sounds::OpenDevice();
}

State& Get() {
    if (state) return *state;
    // Added once for the whole run, since World::Reset clears frameEnded but not wasReset; the
    // listener on frameEnded is added again with each new state.
    [[maybe_unused]] static const bool listens = [] {
        World::wasReset.AddStatic(&state, [] {
            if (state) Sounds::StopAll();
            state = nullptr;
        });
        return true;
    }();

    state = std::make_unique<State>();
    World::frameEnded.AddStatic(&state, [] { Frame(Time::unscaledDelta); });
    std::map<std::string, Sound> sounds;
    SaveData::LoadBuiltIn("sounds/index.json", "sounds", sounds);
    // Effects and music are numbered apart, in the order of their ids: if the first effect has 3
    // takes, it gets 0 and the next one 3.
    int effects = 0, pieces = 0;
    for (auto& [id, sound] : sounds) {
        int& next = sound.category == kMusic ? pieces : effects;
        sound.file = std::exchange(next, next + int(sound.takes.size()));
    }
    state->sounds.insert(sounds.begin(), sounds.end());
    return *state;
}

Sound* Find(std::string_view id) {
    auto& sounds = Get().sounds;
    const auto found = sounds.find(id);
    if (found != sounds.end()) return &found->second;
    if (!id.empty() && !sounds.empty()) Mistakes::Report("there is no sound " + std::string(id));
    return nullptr;
}

}  // namespace

void Sounds::OpenDevice() {
    std::vector<std::string> effects, music;
    const std::string folder = Platform::Get().folders.assets + "/sounds/";
    // The order must be the one in which Get gave out the numbers. Two takes of an effect "door"
    // are door.ogg and door_2.ogg.
    for (const auto& [id, sound] : Get().sounds) {
        std::vector<std::string>& files = sound.category == kMusic ? music : effects;
        for (size_t take = 0; take < sound.takes.size(); ++take)
            files.push_back(folder + id + (take ? "_" + std::to_string(take + 1) : "") + ".ogg");
    }
    device = std::make_unique<SoundDevice>(std::move(effects), std::move(music));
    // A device opened in mid-game learns volume, piece and pause from the state. The piece begins
    // from its start again.
    device->SetMusicVolume(Volume(kMusic));
    if (state->music) device->PlayMusic(state->music->file);
    if (state->musicPaused) device->PauseMusic(true);
}

// The game doesn't hang with a sound server that does, or that has suspended the card for another user.
void Sounds::CloseDevice() {
    if (!device) return;
    constexpr std::chrono::milliseconds kPatience{500};
    // Ending the old device inside the task makes the future ready only when that is done.
    // Meanwhile device is null, so other calls pass it by, and after the wait the thread is left
    // to finish alone.
    std::packaged_task<void()> close([old = std::move(device)]() mutable { old = nullptr; });
    const std::future<void> closed = close.get_future();
    std::thread(std::move(close)).detach();
    closed.wait_for(kPatience);
}

// The next take lies 1 to takes - 1 steps after the last, going round: with 3 takes and last 2, a
// remainder of 0 gives take 0 and 1 gives take 1, but none gives 2 again.
bool Sounds::Play(std::string_view id, float volume, float delay) {
    Sound* sound = Find(id);
    if (!sound || sound->category == kMusic) return false;
    // Never the same take twice in a row.
    if (const int takes = int(sound->takes.size()); takes > 1)
        sound->last = (sound->last + 1 + int(state->chance() % (takes - 1))) % takes;
    Copy& copy = state->copies.emplace_back(Copy{sound, sound->last, volume, delay, sound->takes[sound->last]});
    if (delay <= 0) Start(copy);
    return true;
}

int Sounds::Count(std::string_view id) {
    const Sound* sound = Find(id);
    return int(std::ranges::count(state->copies, sound, &Copy::sound));
}

void Sounds::Stop(std::string_view id) {
    const Sound* sound = Find(id);
    std::erase_if(state->copies, [sound](const Copy& copy) {
        if (copy.sound != sound) return false;
        if (device && copy.channel >= 0) device->Stop(copy.channel);
        return true;
    });
}

void Sounds::PauseEffects() {
    for (Copy& copy : Get().copies) PauseCopy(copy, true);
}
void Sounds::ResumeEffects() {
    for (Copy& copy : Get().copies) PauseCopy(copy, false);
}

void Sounds::PlayMusic(std::string_view id) {
    Sound* piece = Find(id);
    if (!piece || piece->category != kMusic) return;
    state->music = piece;
    if (device) device->PlayMusic(piece->file);
    // Asking for a piece also ends a pause. It comes after the device's PlayMusic, which cuts a
    // paused piece off at once; resumed first, the old piece would be heard again while it fades.
    ResumeMusic();
}

bool Sounds::IsMusicPlaying() { return Get().music && !state->musicPaused; }

void Sounds::StopMusic() {
    Get().music = nullptr;
    if (device) device->StopMusic();
}
void Sounds::PauseMusic() {
    Get().musicPaused = true;
    if (device) device->PauseMusic(true);
}
void Sounds::ResumeMusic() {
    Get().musicPaused = false;
    if (device) device->PauseMusic(false);
}

void Sounds::StopAll() {
    for (const Copy& copy : Get().copies)
        if (device && copy.channel >= 0) device->Stop(copy.channel);
    state->copies.clear();
    StopMusic();
}

float Sounds::Volume(std::string_view category) {
    const auto known = Get().volumes.find(category);
    return known == state->volumes.end() ? 1 : known->second;
}

void Sounds::SetVolume(std::string_view category, float volume) {
    // Stored first, because VolumeOf reads it back below: a copy played at 0.5 in a category set
    // to 0.4 goes to 0.2.
    Get().volumes.insert_or_assign(std::string(category), std::clamp(volume, 0.f, 1.f));
    if (!device) return;
    if (category == kMusic) device->SetMusicVolume(volume);
    for (const Copy& copy : state->copies)
        if (copy.channel >= 0 && copy.sound->category == category) device->SetVolume(copy.channel, VolumeOf(copy));
}

void Sounds::Hush(bool hushed) {
    if (!device) return;
    // The paused flags stay as they are, so what the game itself has paused is still silent when
    // the hush ends.
    for (const Copy& copy : Get().copies)
        if (copy.channel >= 0 && !copy.paused) device->Pause(copy.channel, hushed);
    if (IsMusicPlaying()) device->PauseMusic(hushed);
}
