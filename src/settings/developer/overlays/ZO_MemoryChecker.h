#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Text.h"

// What the allocator holds, in megabytes.
struct EngineMemoryChecker {
    float Used = 0, Unused = 0, Total = 0;
    std::string UsedText, UnusedText, TotalText;

    void Update();
};

// Shows those figures, anew every second.
class ZO_MemoryChecker : public Component {
    COMPONENT(ZO_MemoryChecker, Component)

public:
    Part<Text> textMemoey;
    FIELDS(textMemoey)

    void OnStart() override;

private:
    Routine IEShow();

    EngineMemoryChecker engineMemoryChecker;
};
