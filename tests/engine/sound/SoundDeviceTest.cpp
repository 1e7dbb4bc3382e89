#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/sound/SoundDevice.h"

// It is closed and opened again whenever the window is minimised or the game saves power.
TEST(SoundDevice, LeavesTheWindowItsEventsWithOrWithoutACard) {
    const struct {
        const char *name, *driver;
    } cases[] = {{"a card", "dummy"}, {"a driver without a card", "disk"}, {"no driver", "missing"}};
    setenv("SDL_DISKAUDIOFILE", "/dev/null/unwritable", true);
    for (const auto& c : cases) {
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, c.driver, SDL_HINT_OVERRIDE);
        ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_EVENTS), 0);
        for (int time = 0; time < 5; ++time) SoundDevice({}, {});
        EXPECT_EQ(SDL_WasInit(SDL_INIT_EVENTS | SDL_INIT_AUDIO), SDL_INIT_EVENTS) << c.name;
        SDL_QuitSubSystem(SDL_INIT_EVENTS);
    }
    SDL_ResetHint(SDL_HINT_AUDIODRIVER);
}
