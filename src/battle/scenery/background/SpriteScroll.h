#pragma once
#include "engine/scene/Object.h"
#include "engine/view/WorldSprite.h"

// Moves the picture beside it by a hundredth of its width each frame, however long that takes.
class SpriteScroll : public Component {
    COMPONENT(SpriteScroll, Component)

public:
    void OnUpdate() override {
        Vec2& offset = GetObject().Get<WorldSprite>().scroll;
        offset.x = std::fmod(offset.x + 0.01f, 1.f);
    }
};
