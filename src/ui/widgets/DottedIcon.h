#pragma once
#include "engine/routines/Routine.h"
#include "ui/widgets/RedDot.h"

// An icon beside the battle, with a dot that keeps itself true: whatever the fight, an answer or midnight brings shows
// within a second.
class DottedIcon : public Component {
    COMPONENT(DottedIcon, Component)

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
