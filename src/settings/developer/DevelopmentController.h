#pragma once
#include "engine/scene/Object.h"

class DevLoginTool;

// Brings up the tools that players never see. Where a tool's template is missing, nothing happens.
class DevelopmentController {
public:
    static void DoSpawnLoginTool(Object* parent, std::function<void(DevLoginTool&)> onResult);
    // Each of these once; they stay through all scenes.
    static void DoSpawnConsoleTool(Object* parent = nullptr) { SpawnOnce("DevConsole", parent); }
    static void DoSpawnFpsTool() { SpawnOnce("Debug_FpsToText"); }
    static void DoSpawnStageMovingTool() { SpawnOnce("Debug_UIStageMoveControll"); }
    static void DoSpawnTimeControl() { SpawnOnce("Debug_TimeControl"); }

private:
    static void SpawnOnce(const std::string& name, Object* parent = nullptr);
};
