#pragma once
#include <string>
#include <string_view>

#include "engine/scene/Event.h"

// The open scene. A scene is a template under "Scenes/"; its objects are destroyed when another one opens, apart from
// those that are kept. One change runs like this, at the end of a frame:
//   old objects disabled and destroyed -> new ones wake and enable -> `loaded` -> their start hooks, in the next frame.
// For the rest of the frame in which Load was called the old scene is still the open one.
class Scenes {
public:
    static void SetOrder(std::vector<std::string> names);  // the positions that Index answers

    static void Load(std::string_view name);
    // Reads the scene over the next frames, then opens it. Comes after a Load that was asked for before.
    class Loading {
    public:
        float Progress() const;  // 0 to 1
        bool IsDone() const { return Progress() >= 1; }

    private:
        friend class Scenes;
        int _number = 0;
    };
    static Loading LoadAsync(std::string_view name);

    static const std::string& Name();
    static int Index();  // -1 for a scene that the order doesn't have
    static Event<std::string> loaded;

private:
    friend class World;
    static void Frame();
    static void Open(const std::string& name);
    static void Reset();
};
