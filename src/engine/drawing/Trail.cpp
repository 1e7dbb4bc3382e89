/*
 * Remembers where both ends of a moving edge were in the last frames, newest first, and draws them
 * as a strip of quads that grows paler and narrower with age. Update ages and drops entries before
 * it puts the new one in front; Draw only reads them, from the newest to the oldest.
 */
#include "engine/drawing/Trail.h"

#include <algorithm>

void Trail::Update(float seconds, Vec2 tip, Vec2 hilt) {
    for (int i = 0; i < _count; ++i) _edges[i].age += seconds;
    while (_count > 0 && _edges[_count - 1].age >= life) --_count;
    if (!emits) return;
    // At 24 edges the count stays, and the shift below overwrites the oldest.
    _count = std::min(_count + 1, int(_edges.size()));
    std::move_backward(_edges.begin(), _edges.begin() + _count - 1, _edges.begin() + _count);
    _edges[0] = {tip, hilt, 0};
}

void Trail::Draw(DrawList& list) const {
    constexpr int kPieces = 3;  // between two frames, along a curve: a blade turns far in one

    const auto edge = [&](int i) -> const Edge& { return _edges[std::clamp(i, 0, _count - 1)]; };
    const auto curve = [](Vec2 a, Vec2 b, Vec2 c, Vec2 d, float t) {
        // A Catmull-Rom curve: t = 0 gives b and t = 1 gives c, while a and d only bend the way
        // between.
        return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) *
               0.5f;
    };
    Vec2 tip, hilt;
    float left = 0;
    const float width = picture.right - picture.left;
    for (int i = 0; i < _count; ++i)
        for (int piece = 0; piece < kPieces && (i + 1 < _count || piece == 0); ++piece) {
            const float t = float(piece) / kPieces,
                        age = std::min(1.f, (edge(i).age + (edge(i + 1).age - edge(i).age) * t) / life);
            const Vec2 outer = curve(edge(i - 1).tip, edge(i).tip, edge(i + 1).tip, edge(i + 2).tip, t);
            const Vec2 inner = curve(edge(i - 1).hilt, edge(i).hilt, edge(i + 1).hilt, edge(i + 2).hilt, t);
            const Vec2 low = inner + (outer - inner) * (age * narrows);
            if (i > 0 || piece > 0) {
                Region part = picture;
                // Age 0 lies at the picture's right side: with a width of 90, a quad from age 0 to
                // 1/3 takes the last 30.
                part.left = picture.right - width * age;
                part.right = picture.right - width * left;
                list.Add(part, Corners(low, hilt, tip, outer),
                         {.tint = colour.WithAlpha(colour.a * (1 - age)), .glows = glows});
            }
            tip = outer;
            hilt = low;
            left = age;
        }
}
