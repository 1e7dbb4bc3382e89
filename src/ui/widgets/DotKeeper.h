#pragma once
#include "engine/routines/Routine.h"
#include "ui/widgets/RedDot.h"

// A button with a dot that keeps itself true: whatever the fight, an answer or midnight brings shows within a second.
class DotKeeper : public Component {
    COMPONENT(DotKeeper, Component)

public:
    Part<RedDot> _dot;
    FIELDS(_dot)

    void OnEnable() override { IEKeepDotTrue(); }

protected:
    virtual bool HasNews() const { return false; }  // asked every second, so it takes no memory
    void CheckDot();

private:
    Routine IEKeepDotTrue();
};
