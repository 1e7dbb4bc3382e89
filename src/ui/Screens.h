#pragma once
#include "ui/ZO_Dialog.h"

// How a screen is opened. One that others ask for has an Open beside it, which holds its gate and what happens when it
// closes; a dialog that only its own room opens needs none.
//
//     void PopupSearchList::Open() {
//         Screens::Open<PopupSearchList>({}, [](PopupSearchList& closed) { … });
//     }
//
// The close callback is where staged work becomes real: it runs once, on every way out, a scene change included. Copy
// what a later answer needs, as the screen then is back in its pool.
class Screens {
    template <class Screen>
    struct DataOf {
        using Type = std::any;
    };
    template <class Screen>
    requires requires { typename Screen::PopupData; }
    struct DataOf<Screen> {
        using Type = typename Screen::PopupData;
    };

public:
    // Opens the template that is named like the class.
    template <class Screen>
    static void Open(typename DataOf<Screen>::Type data = {},
                     std::type_identity_t<std::function<void(Screen&)>> onClosed = nullptr) {
        DialogCallBackDelegate closed;
        if (onClosed)
            closed = [onClosed = std::move(onClosed)](ZO_Dialog& dialog) { onClosed(dynamic_cast<Screen&>(dialog)); };
        Open(std::string(Screen::StaticType().name), std::move(data), std::move(closed));
    }

    // The answer to a daily reset: opens the screen, or starts the scene anew when the new day couldn't be stored.
    static std::function<void(bool)> AfterDailyReset(std::function<void()> open);

    // Whether the tutorial has reached that step. If not, the player is told which one to finish.
    static bool CheckTutorial(int step);

    // What an answer brings that comes late. Once the player has gone into a run, it waits for its end: it would cover
    // the skills of a boss battle.
    static void AfterRun(std::function<void()> show);

private:
    static void Open(const std::string& name, std::any data, DialogCallBackDelegate onClosed);
};
