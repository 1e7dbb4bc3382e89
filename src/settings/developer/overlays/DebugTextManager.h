#pragma once
#include "engine/scene/Object.h"

// A canvas for developers' own labels, which stays through all scenes.
class DebugTextManager : public Component {
    COMPONENT(DebugTextManager, Component)

public:
    static DebugTextManager& instance();  // made at first use

    std::vector<Ref<Object>> spawnedList;
    void ReleaseText(Object& text);
};
