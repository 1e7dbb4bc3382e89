#pragma once
#include "engine/drawing/DrawList.h"
#include "engine/scene/Drawable.h"

// Fills a draw list with what the open scene shows to its camera. Once a frame, after World::Frame:
//
//     SceneView::Draw(list);
//     platform.Show(list);
class SceneView {
public:
    static void Draw(DrawList& list);

private:
    struct Run {
        Space space;
        int order;
    };
    static void DrawTree(DrawList& list, const Object& object, const Run* outer);
};
