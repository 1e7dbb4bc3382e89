#include "engine/view/Mask.h"

#include "engine/drawing/DrawList.h"
#include "engine/scene/Rect.h"

// The clip holds for all that is drawn until DrawEnd pops it.
void Mask::Draw(DrawList& list) {
    list.PushClip(Corners(GetObject().ToWorld(), GetObject().FindRect()->Local()).Around());
}
void Mask::DrawEnd(DrawList& list) { list.PopClip(); }
