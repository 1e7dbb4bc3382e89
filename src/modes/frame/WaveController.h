#pragma once
#include "backend/RewardList.h"
#include "modes/frame/ModeController.h"

struct WavePlan;

// A mode that is a ladder of runs of waves. Left alone, a won run goes on to the next, and a lost one goes home.
class WaveController : public ModeController {
    COMPONENT(WaveController, ModeController)

protected:
    struct Clear {
        Granted rewards;
        std::string title;
        bool isTop = false;  // no run is left
        // Keys: of the button that goes on, of its countdown, and of the button that goes home instead.
        const char *nextButton = "", *nextMessage = "", *leaveButton = "";
    };

    virtual WavePlan BeginWaves() = 0;  // of the run that is next on the ladder
    virtual void OnWaveNotify(int wave) = 0;
    virtual Clear ProcessClear() = 0;
    virtual std::string TitleOfDefeat() const = 0;
    virtual void DoPlayAgain() { PlayAgain(); }

private:
    void OnBegin() final;
    void OnEnd(bool isWin) final;
};
