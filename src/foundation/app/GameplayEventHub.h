#pragma once
#include "engine/scene/Event.h"
#include "records/GameplayEventType.h"

// Gives a class a gameplay-event hub of its own: class CanvasController : …, public GameplayEventHub<CanvasController>.
// Raising calls every listener at once, in the order in which they came; without listeners the event is dropped.
// Nine classes are hubs; a sender picks one by calling its RaiseGameplayEvent.
template <class T, class Second = int>
class GameplayEventHub {
public:
    static inline Event<GameplayEventType, int, Second> OnGameplayEvent;

    static void RaiseGameplayEvent(GameplayEventType type, int first = 0, Second second = {}) {
        OnGameplayEvent.Raise(type, first, second);
    }
};
