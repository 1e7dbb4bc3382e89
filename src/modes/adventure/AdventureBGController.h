#pragma once
#include "engine/view/WorldSprite.h"

struct data_AdventureLandInfo;

// A region of the adventure as one still picture, for a scene that doesn't travel through it.
class AdventureBGController : public Component {
    COMPONENT(AdventureBGController, Component)

public:
    Part<WorldSprite> spriteRenderer;
    FIELDS(spriteRenderer)

    void UpdateData(const data_AdventureLandInfo& region);
};
