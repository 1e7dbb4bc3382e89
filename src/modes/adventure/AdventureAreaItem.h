#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// One of the ten stones on the way through a region.
class AdventureAreaItem : public Component {
    COMPONENT(AdventureAreaItem, Component)

public:
    Part<Image> image;
    Part<Text> text;
    Part<Object> _goCleared;
    FIELDS(image, text, _goCleared)

    void UpdateData(int area, int nextArea);  // both from 0
};
