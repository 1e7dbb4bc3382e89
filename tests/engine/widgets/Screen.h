#pragma once
#include "engine/layout/Layout.h"
#include "engine/platform/Platform.h"
#include "engine/scene/World.h"
#include "engine/view/Canvas.h"
#include "engine/widgets/Touches.h"

// An empty screen without a window, for tests of widgets. Places count from its lower left corner.
struct Screen {
    Platform platform;
    Object* canvas;

    Screen() {
        World::Reset();
        canvas = &World::Create("canvas");
        canvas->SetActive(false);
        canvas->Add<Rect>();
        canvas->Add<Canvas>();
        canvas->SetActive(true);
    }
    ~Screen() { World::Reset(); }

    // A rectangle with its lower left corner at a place of its parent's.
    static Object& Make(Object& parent, Vec2 at, Vec2 size) {
        Object& object = World::Create("part", &parent);
        Rect& rect = object.Add<Rect>();
        rect.SetAnchors({}, {});
        rect.SetPivot({});
        rect.SetSizeDelta(size);
        rect.SetAnchoredPosition(at);
        return object;
    }
    Object& Make(Vec2 at, Vec2 size) { return Make(*canvas, at, size); }

    void Frame(int count = 1) {
        while (count-- > 0) {
            platform.NextFrame();
            Touches::Frame();
            World::Frame(float(platform.FrameSeconds()));
            Layout::Settle();
        }
    }
    void Finger(Phase phase, Vec2 at, int id = 0) {
        platform.Touch(phase, at, id);
        Frame();
    }
    void Tap(Vec2 at) {
        Finger(Phase::Down, at);
        Finger(Phase::Up, at);
    }
    void Drag(Vec2 from, Vec2 to) {
        Finger(Phase::Down, from);
        for (int i = 1; i <= 8; ++i) Finger(Phase::Moved, Lerp(from, to, float(i) / 8));
        Finger(Phase::Up, to);
    }
};
