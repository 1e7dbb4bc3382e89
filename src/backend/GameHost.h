#pragma once
#include "records/Calendar.h"

// What the lower folders ask of the game around them. program/Game.cpp and ui/CanvasController.cpp fill these in;
// without them nothing is shown and nothing ends, as in most tests.
struct GameHost {
    // The progress of an account was made on another device: go on here?
    struct DeviceChange {
        Ticks saveTime = 0;
        int clearStage = 0;
        std::function<void()> accept, deny;
    };

    // Title and contents are keys of texts.
    static inline std::function<void(const std::string& title, const std::string& contents,
                                     std::function<void()> closed)>
        showToast = [](const auto&...) {};
    static inline std::function<void(const std::string& contents)> withdrawToast = [](const auto&) {};
    static inline std::function<void(const DeviceChange&)> askDeviceChange = [](const DeviceChange&) {};
    static inline std::function<void()> showUpdate = [] {};                // there is a newer game
    static inline std::function<bool()> isCovered = [] { return false; };  // the screen, while the player has to wait
    static inline std::function<void()> uncover = [] {};                   // though somebody still waits
    static inline std::function<bool()> isInSideMode = [] { return false; };  // where a run may have been paid for
    static inline std::function<bool()> foldToolbar = [] { return false; };   // answers whether it was unfolded
    static inline std::function<void()> showTimeAway = [] {};                 // and what it has brought
    static inline std::function<void(const std::string& message)> showPraise = [](const auto&) {};
    static inline std::function<void()> showPresents = [] {};  // those that are new in the mail
    static inline std::function<void()> closeDialogs = [] {};  // whose pages hand over what was done there
    static inline std::function<void()> quit = [] {};
    // Signs out, too. The title says why, until it is read.
    static inline std::function<void(const std::string& contents)> goTitleScene = [](const auto&) {};
    static inline std::function<void()> showLogin = [] {};

    // The game has ended: nobody shows anything any more.
    static void Forget() {
        showToast = [](const auto&...) {};
        withdrawToast = [](const auto&) {};
        _isInMaintenance = _tellsOfMaintenance = _endsInMaintenance = false;
        askDeviceChange = [](const DeviceChange&) {};
        showTimeAway = uncover = showUpdate = showPresents = closeDialogs = quit = showLogin = [] {};
        goTitleScene = showPraise = [](const auto&) {};
        isCovered = isInSideMode = foldToolbar = [] { return false; };
    }

    static void ShowToast(
        const std::string& title, const std::string& contents, std::function<void()> closed = [] {}) {
        showToast(title, contents, std::move(closed));
    }

    // The service has refused, as it is closed for a while. Whoever has read that ends the game; but hours may have
    // passed, and so the service is asked once more. Nobody is told in a run: the story asks again soon.
    static void TellOfMaintenance(std::function<void()> askAgain) {
        _isInMaintenance = true;
        const bool isRead = std::exchange(_endsInMaintenance, false);
        if (isInSideMode()) return;
        if (isRead) return quit();
        if (std::exchange(_tellsOfMaintenance, true)) return;
        ShowToast("Notice/str_Notify", "Notice/str_MaintenanceNotify", [askAgain = std::move(askAgain)] {
            if (!std::exchange(_tellsOfMaintenance, false)) return;
            _endsInMaintenance = !isCovered();  // a scene that ends closes it, too, and nobody may have read it
            askAgain();
        });
    }
    static bool IsInMaintenance() { return _isInMaintenance; }  // as far as the game knows
    static void EndMaintenance() {                              // it has answered
        _isInMaintenance = _endsInMaintenance = false;
        if (std::exchange(_tellsOfMaintenance, false)) withdrawToast("Notice/str_MaintenanceNotify");
    }

private:
    static inline bool _isInMaintenance = false, _tellsOfMaintenance = false, _endsInMaintenance = false;
};
