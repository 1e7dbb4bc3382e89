/*
 * Draws a sprite in a box around its pivot, and shifts or repeats the picture inside by moving the
 * edges of its region.
 */
#include "engine/view/WorldSprite.h"

#include "engine/drawing/DrawList.h"
#include "engine/scene/Object.h"

Box WorldSprite::Local() const {
    if (!sprite) return {};
    // A side of `size` that is 0 takes the picture's own length.
    const Vec2 drawn = sprite->size * kPictureUnit, room{size.x ? size.x : drawn.x, size.y ? size.y : drawn.y};
    // The pivot as a share of the picture: 0.5 in a box 2 wide gives -1 to 1.
    const Vec2 pivot{sprite->pivot.x / sprite->size.x, sprite->pivot.y / sprite->size.y};
    return {-(pivot * room), room - pivot * room};
}

Box WorldSprite::Bounds() const { return Corners(GetObject().ToWorld(), Local()).Around(); }

void WorldSprite::Draw(DrawList& list) {
    if (!sprite) return;
    const Box box = Local();
    Region region = sprite->region;
    const float width = region.right - region.left, height = region.bottom - region.top;
    if (size.x && region.page && region.page->edge == Page::Edge::Repeats)
        region.right = region.left + width * size.x / (sprite->size.x * kPictureUnit);
    // `width` is from before the repeating, so a scroll of 1 is one whole picture.
    region.left += width * scroll.x;
    region.right += width * scroll.x;
    region.top -= height * scroll.y;
    region.bottom -= height * scroll.y;
    list.Add(region, {GetObject().ToWorld(), box}, {.tint = colour, .fill = fill, .grey = uint8_t(grey ? 255 : 0)});
}
