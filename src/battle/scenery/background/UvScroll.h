#pragma once
#include "engine/scene/Object.h"
#include "engine/view/WorldSprite.h"

// Lets the picture beside it flow to the right.
class UvScroll : public Component {
    COMPONENT(UvScroll, Component)

public:
    float scrollSpeed = 0.5f;  // widths a second
    FIELDS(scrollSpeed)

    void OnUpdate() override {
        GetObject().Get<WorldSprite>().scroll = {-float(std::fmod(Time::now * scrollSpeed, 1)), 0};
    }
};
