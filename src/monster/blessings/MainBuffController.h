#pragma once
#include "engine/routines/Routine.h"

// Uses up the time of the player's blessings, a second for each second of fighting. It stands on the root of every
// battle scene; the play controller calls OnUpdateDate when a stage begins and OnClearStage when it is over.
class MainBuffController : public Component {
    COMPONENT(MainBuffController, Component)

public:
    void OnUpdateDate();
    void OnActiveSoulBuff();  // some were bought: they count at once
    void OnClearStage() { _IEUpdate.Stop(); }

    void OnEnable() override { _IEUpdate.Restart(IEUpdate()); }

private:
    void Restart();
    Routine IEUpdate();
    void Tick();
    void HandleDeactiveBuff(int id);

    std::vector<int> _buffList;  // ids of the timed buffs; the record's list moves
    Routine _IEUpdate;
};
