/*
 * Keeps the table of component types by name and carries out the calls that a component makes on
 * itself: switching on and off through World, and delays and routines through their own modules.
 */
#include "engine/scene/Component.h"

#include "engine/routines/Delayed.h"
#include "engine/routines/Routine.h"
#include "engine/scene/World.h"

namespace {

// Built at first use, since types register while static objects are being initialised, in no fixed
// order between sources.
std::map<std::string_view, const ComponentType*>& Types() {
    static std::map<std::string_view, const ComponentType*> types;
    return types;
}

}  // namespace

const ComponentType* ComponentType::Find(std::string_view name) {
    const auto found = Types().find(name);
    return found == Types().end() ? nullptr : found->second;
}

bool ComponentType::Add(const ComponentType& type) {
    const auto [at, fresh] = Types().emplace(type.name, &type);
    if (!fresh && at->second != &type) {
        std::fprintf(stderr, "two component classes are called %s\n", std::string(type.name).c_str());
        std::abort();
    }
    return true;
}

void Component::SetEnabled(bool enabled) {
    if (enabled == _enabled) return;
    _enabled = enabled;
    if (enabled && _object->IsActive() && !_running) {
        World::Enlist(*this);
        OnEnable();
    } else if (!enabled) {
        // Read before Dismiss: OnDisable is only for a component that was running, not one on an
        // inactive object.
        const bool ran = _running;
        World::Dismiss(*this);
        if (ran) OnDisable();
    }
}

void Component::Delay(const char* name, float seconds, std::function<void()> call) {
    Delayed::Add(*this, name, seconds, std::move(call));
}
void Component::CancelDelayed(std::string_view name) { Delayed::Cancel(*this, name); }
void Component::CancelAllDelayed() { Delayed::CancelAll(*this); }
void Component::StopRoutines() { Routines::StopAll(*this); }
