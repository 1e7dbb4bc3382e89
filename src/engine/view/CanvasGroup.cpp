#include "engine/view/CanvasGroup.h"

#include "engine/drawing/DrawList.h"

// The paint pushed here holds until DrawEnd pops it.
void CanvasGroup::Draw(DrawList& list) { list.PushPaint({.tint = colour, .grey = uint8_t(grey ? 255 : 0)}); }
void CanvasGroup::DrawEnd(DrawList& list) { list.PopPaint(); }
