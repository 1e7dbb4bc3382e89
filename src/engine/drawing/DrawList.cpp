#include "engine/drawing/DrawList.h"

void DrawList::Clear(const Camera& camera) {
    _camera = camera;
    _quads.clear();
    _runs.clear();
    _clips.clear();
    _openClips.clear();
}
