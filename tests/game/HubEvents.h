#pragma once
#include <map>

#include "battle/stage/GamePlayController.h"

// Counts what a hub tells, for as long as it lives.
template <class Hub = GamePlayController>
class HubEvents {
public:
    HubEvents() {
        Hub::OnGameplayEvent.AddStatic(this, [this](GameplayEventType type, int, int) { ++_counts[type]; });
    }
    ~HubEvents() { Hub::OnGameplayEvent.RemoveStatic(this); }
    HubEvents(const HubEvents&) = delete;

    int operator[](GameplayEventType type) { return _counts[type]; }
    void Forget() { _counts.clear(); }

private:
    std::map<GameplayEventType, int> _counts;
};
