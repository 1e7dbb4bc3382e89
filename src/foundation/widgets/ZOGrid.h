#pragma once
#include "engine/scene/Object.h"

// Lays out its active children around its place when it is told to: after some were shown or hidden.
class ZOGrid : public Component {
    COMPONENT(ZOGrid, Component)

public:
    INNER_ENUM(Align, Center, Left, Right)
    INNER_ENUM(AlignVertical, Center, Up, Down)

    float offsetX = 0, offsetY = 0;
    float width = 100, height = 100;  // of a cell
    int numRow = 10;                  // cells in a row; 0: all in one
    Align align = Align::Center;
    AlignVertical alignVertical = AlignVertical::Center;
    FIELDS(offsetX, offsetY, width, height, numRow, align, alignVertical)

    void DoRefresh();
};
