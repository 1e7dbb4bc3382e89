/*
 * Keeps delayed calls in one list and runs those that are due once a frame. Cancelling only marks
 * an entry, and Frame removes the marked ones after its walk, so a call may add or cancel others
 * meanwhile.
 */
#include "engine/routines/Delayed.h"

#include "engine/scene/Component.h"

namespace {

struct Entry {
    const Component* owner;  // none once it ran or was cancelled
    const Life* life;
    uint32_t born;
    // Only the pointer is kept, so the text must last as long as the entry.
    const char* name;
    double at;
    int64_t since;
    std::function<void()> call;
};
std::vector<Entry> entries;

}  // namespace

void Delayed::Add(Component& owner, const char* name, float seconds, std::function<void()> call) {
    const Life& life = LifeOf(owner);
    entries.push_back({&owner, &life, life.born, name, Time::now + seconds, Time::frame, std::move(call)});
}

void Delayed::Cancel(const Component& owner, std::string_view name) {
    for (Entry& e : entries)
        if (e.owner == &owner && e.name == name) e.owner = nullptr;
}

void Delayed::CancelAll(const Component& owner) {
    for (Entry& e : entries)
        if (e.owner == &owner) e.owner = nullptr;
}

void Delayed::Frame() {
    const size_t count = entries.size();  // what these calls add waits for the next frame
    for (size_t i = 0; i < count; ++i) {
        Entry& e = entries[i];
        // Even a delay of 0 waits for a later frame.
        if (!e.owner || Time::now < e.at || Time::frame <= e.since) continue;
        const bool lives = e.life->born == e.born;
        e.owner = nullptr;
        // Moved out first: the call may add entries, which can move the list, so e is not touched
        // afterwards.
        if (lives) std::exchange(e.call, nullptr)();
    }
    std::erase_if(entries, [](const Entry& e) { return !e.owner || e.life->born != e.born; });
}

int Delayed::Count() { return int(entries.size()); }
void Delayed::Reset() { entries.clear(); }
