/*
 * Collects a frame's quads in the order of adding and cuts them into stretches that share run,
 * page and clip. Sort then orders the stretches by key, copies their quads out and joins
 * neighbours into batches. A frame goes Clear, BeginRun, the adding, then Sort; since Sort
 * reorders the stretches in place, Clear must come before anything is added again.
 */
#include "engine/drawing/DrawList.h"

#include <algorithm>
#include <cassert>
#include <cstring>

void DrawList::Clear(const Camera& camera) {
    assert(_openClips.empty() && _openPaints.empty() && "a PushClip or PushPaint without its end");
    _camera = camera;
    _firstSeen = 0;
    constexpr size_t kQuadsOfAFullScreen = 16384;  // or the list moves in the very frame in which one opens
    _quads.clear();
    _quads.reserve(kQuadsOfAFullScreen);
    _stretches.clear();
    _clips.clear();
}

void DrawList::BeginRun(Space space, int order) {
    constexpr int kFar = 1 << 30;
    // Bit 63 holds the space, so the interface sorts after the world. Bits 32 to 62 hold the
    // order, shifted by 2^30 to be non-negative: order -5 becomes 2^30 - 5 and lies behind order
    // 0. The low 32 bits stay free for the stretch's number.
    _run = uint64_t(space) << 63 | uint64_t(std::clamp(order, -kFar, kFar - 1) + kFar) << 32;
    BeginStretch(nullptr);
}

void DrawList::BeginStretch(const Page* page) {
    const uint32_t first = uint32_t(_quads.size());
    // The stretch's index makes each key unique and keeps the order of adding within a run, though
    // std::sort isn't stable.
    _stretches.push_back({_run | _stretches.size(), page, _openClips.empty() ? -1 : _openClips.back(), first, 0});
}

void DrawList::HideWhatLiesBehind() {
    BeginStretch(nullptr);
    // The fresh stretch's key becomes the limit below which Sort skips. Taking the maximum keeps a
    // full page that lies further back from uncovering what a nearer one hides.
    _firstSeen = std::max(_firstSeen, _stretches.back().key);
}

static Paint Through(const Paint& outer, const Paint& inner) {
    // An outer fill with any alpha replaces the inner one; they are not mixed.
    return {outer.tint * inner.tint, outer.fill.a ? outer.fill : inner.fill, std::max(outer.grey, inner.grey),
            outer.glows || inner.glows};
}

void DrawList::Add(const Region& region, const Corners& at, const Paint& own) {
    assert(!_stretches.empty() && "BeginRun comes first");
    // Plain quads need no page and never part what lies on one.
    if (region.page && region.page != _stretches.back().page) {
        // A stretch that has held only plain quads so far takes on the first page that comes,
        // which saves a cut.
        if (_stretches.back().page)
            BeginStretch(region.page);
        else
            _stretches.back().page = region.page;
    }
    ++_stretches.back().count;

    const Paint paint = _openPaints.empty() ? own : Through(_openPaints.back(), own);
    const uint8_t glows = paint.glows ? 255 : 0, plain = region.page ? 0 : 255;
    _quads.push_back({{{at.at[0], region.left, region.bottom, paint.tint, paint.fill, paint.grey, glows, plain, 0},
                       {at.at[1], region.right, region.bottom, paint.tint, paint.fill, paint.grey, glows, plain, 0},
                       {at.at[2], region.right, region.top, paint.tint, paint.fill, paint.grey, glows, plain, 0},
                       {at.at[3], region.left, region.top, paint.tint, paint.fill, paint.grey, glows, plain, 0}}});
}

void DrawList::Add(const Page* page, const Corners& picture, const Corners& at, const Paint& paint) {
    Add(Region{page}, at, paint);
    // The region overload has just appended the quad, so its texture corners can be overwritten in
    // place; both use the same corner order.
    for (int i = 0; i < 4; ++i) {
        _quads.back().corner[i].u = picture.at[i].x;
        _quads.back().corner[i].v = picture.at[i].y;
    }
}

void DrawList::PushClip(const Box& box) {
    Box clip = box;
    if (!_openClips.empty()) {
        const Box& outer = _clips[_openClips.back()];
        clip = {{std::max(clip.min.x, outer.min.x), std::max(clip.min.y, outer.min.y)},
                {std::min(clip.max.x, outer.max.x), std::min(clip.max.y, outer.max.y)}};
    }
    // Stretches refer to clips by index, so a clip stays in the list after PopClip, until Clear.
    _openClips.push_back(int(_clips.size()));
    _clips.push_back(clip);
    BeginStretch(nullptr);
}

void DrawList::PopClip() {
    assert(!_openClips.empty());
    _openClips.pop_back();
    BeginStretch(nullptr);
}

void DrawList::PushPaint(const Paint& paint) {
    // Stored already combined with the paints around it, so Add looks at the top one only. No new
    // stretch is needed, as paint travels in the vertices.
    _openPaints.push_back(_openPaints.empty() ? paint : Through(_openPaints.back(), paint));
}

void DrawList::PopPaint() {
    assert(!_openPaints.empty());
    _openPaints.pop_back();
}

// Which of a page's sizes a quad is drawn from. Pictures hold two pixels to one of a usual screen, which needs no
// smaller size yet.
static int SizeFor(const DrawList::Quad& quad, Vec2 extent, float pixels) {
    const auto &low = quad.corner[0], &right = quad.corner[1], &up = quad.corner[3];
    const auto shrinks = [&](float texels, Vec2 side) {
        // Squared texels per screen pixel along one side, which saves the roots; the tiny addend
        // avoids dividing by zero for a side without length.
        return texels * texels / ((side.x * side.x + side.y * side.y) * pixels * pixels + 1e-9f);
    };
    // What shrinks one way only is the middle of a stretched frame, which must stay as sharp as its corners.
    const float least = std::min(shrinks((right.u - low.u) * extent.x, right.at - low.at),
                                 shrinks((up.v - low.v) * extent.y, up.at - low.at));
    // 400 texels across 100 pixels give 16, between 4.84 and 19.36, hence size 1.
    return least < 2.2f * 2.2f ? 0 : least < 4.4f * 4.4f ? 1 : 2;
}

const std::vector<DrawList::Batch>& DrawList::Sort(Quad* into, float pixelScale) {
    // Screen pixels per unit, indexed by Space: a canvas 720 high with a half height of 3.8 gives
    // about 95 per world unit at scale 1.
    const float pixels[] = {pixelScale * _camera.canvas.y / (2 * _camera.halfHeight), pixelScale};
    std::sort(_stretches.begin(), _stretches.end(), [](const Stretch& a, const Stretch& b) { return a.key < b.key; });
    _batches.clear();
    uint32_t done = 0;
    for (const Stretch& s : _stretches) {
        if (s.key < _firstSeen) continue;
        if (s.count == 0 || (s.page && !s.page->texture)) continue;  // nothing, or a picture that is still on its way
        // The target needs room for up to QuadCount() quads; skipped stretches leave no gaps.
        std::memcpy(static_cast<void*>(into + done), &_quads[s.first], s.count * sizeof(Quad));
        const Space space = Space(s.key >> 63);
        if (s.page && s.page->HasSmallerSizes())
            for (Quad* q = into + done; q != into + done + s.count; ++q) {
                // Layer 5 at size 2 becomes 5 + 64 * 2 = 133.
                const auto sheet = uint8_t(s.page->layer + kLayers * SizeFor(*q, s.page->Extent(), pixels[int(space)]));
                for (Vertex& v : q->corner) v.sheet = sheet;
            }

        Page::Texture* texture = s.page ? s.page->texture.get() : nullptr;
        Batch* last = _batches.empty() ? nullptr : &_batches.back();
        // Only direct neighbours are joined, so the drawing order holds. Plain quads fit any
        // texture, and a batch that began with them takes on the first texture that follows.
        if (last && last->space == space && last->clip == s.clip &&
            (!texture || !last->texture || texture == last->texture)) {
            last->count += s.count;
            if (texture) last->texture = texture;
        } else {
            _batches.push_back({texture, space, s.clip, done, s.count});
        }
        done += s.count;
    }
    return _batches;
}
