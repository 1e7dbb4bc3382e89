#pragma once
#include "engine/routines/Routine.h"

// The wait for another player's record, under the busy overlay: two seconds at least, so that the overlay doesn't
// flicker, and nine at most, after which the player is told. It only watches; its owner asks for the record.
//
//     _wait.Begin(*this, [id] { return ZO_GameData::GetLocalLBStageData(id) != nullptr; }, [=] { … });
//     ZO_GameData::GetLBStageData(id, [](const ZO_HunterData*) {});
//
// It ends, and the overlay with it, when its owner is hidden or gone.
class RecordWait {
public:
    static constexpr float kShortest = 2, kLongest = 9;  // seconds

    // Takes the place of a wait that is going on.
    void Begin(Component& owner, std::function<bool()> hasArrived, std::function<void()> show);
    static double SecondsWaited();  // by the newest wait; 0 once it is over

private:
    Routine _flow;
};
