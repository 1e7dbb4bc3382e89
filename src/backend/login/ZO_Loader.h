#pragma once

// What a developer has switched on for this device, by folders beside the game's saves: "qa" plays in the testers'
// world, "console" and "logintool" bring up those tools.
struct ZO_Loader {
    bool showLoginTool = false;
    bool showConsole = false;

    static ZO_Loader ServerSwitch();
};
