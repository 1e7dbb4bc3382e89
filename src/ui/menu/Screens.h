#pragma once
#include "ui/ZO_Dialog.h"

// How the main screen opens the others. The close callback is where a screen's staged work becomes real: it runs once,
// on every way out, a scene change included. Copy what a later answer needs, as the screen then is back in its pool.
//
//     Screens::Open<PopupRune>("PopupRune", {}, [](PopupRune& closed) { … });
class Screens {
public:
    static void Open(const std::string& name, std::any data = {}, DialogCallBackDelegate onClose = nullptr);

    template <class Screen>
    static void Open(const std::string& name, std::any data,
                     std::type_identity_t<std::function<void(Screen&)>> onClose) {
        Open(name, std::move(data), [onClose](ZO_Dialog& closed) { onClose(dynamic_cast<Screen&>(closed)); });
    }

    // The answer to a daily reset: opens the screen, or starts the scene anew when the new day couldn't be stored.
    static std::function<void(bool)> AfterDailyReset(std::function<void()> open);

    // Whether the tutorial has reached that step. If not, the player is told which one to finish.
    static bool CheckTutorial(int step);
};
