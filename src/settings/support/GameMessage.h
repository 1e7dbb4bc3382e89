#pragma once
#include <deque>

#include "engine/routines/Routine.h"
#include "foundation/utils/Singletons.h"

// Bare lines over everything else, each for three seconds.
class GameMessage : public MonoSingleton<GameMessage> {
    COMPONENT(GameMessage, MonoSingleton<GameMessage>)

public:
    // The line stands in the middle of the screen, moved by so many pixels to the right and down.
    void DisplayMessage(Vec2 position, const std::string& msg);

private:
    Routine IERemoveOldest();

    std::deque<Ref<Object>> msgList;
};
