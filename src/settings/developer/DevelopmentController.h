#pragma once
#include "engine/scene/Object.h"

class DevLoginTool;

// Brings up the tools that players never see. Where a tool's template is missing, nothing happens.
class DevelopmentController {
public:
    static void DoSpawnLoginTool(Object* parent, std::function<void(DevLoginTool&)> onResult);
    static void DoSpawnConsoleTool(Object* parent = nullptr);  // once
};
