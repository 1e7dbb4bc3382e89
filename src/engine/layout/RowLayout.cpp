/*
 * Puts the children one after another, along x or y. Arrange first sums up the fixed lengths and
 * gaps, then settles what is left: missing room is taken from the texts, free room goes to members
 * with a share or, without any, to the alignment. Only then is each member placed.
 */
#include "engine/layout/RowLayout.h"

#include "engine/layout/FitText.h"

namespace {

struct RowMember {
    Rect* rect;
    Vec2 size;
    float share = 0;
    bool isText = false;
};

// Good until the next call.
std::vector<RowMember>& Measure(const std::vector<Rect*>& rects) {
    static std::vector<RowMember> members;
    members.clear();
    for (Rect* rect : rects) {
        const auto* element = rect->GetObject().Find<LayoutElement>();
        const auto* text = rect->GetObject().Find<FitText>();
        // A text is asked for its full size, since its rectangle may still be squeezed from an
        // earlier round.
        const Vec2 size = text ? text->Wanted() : rect->Size();
        if (text && size.x == 0) continue;  // an empty label takes no gap either
        members.push_back({rect, size, element ? element->share : 0, text != nullptr});
    }
    return members;
}

float FreeBefore(RowLayout::Align align, float free) {
    if (align == RowLayout::Align::Start) return 0;
    return align == RowLayout::Align::End ? free : free / 2;
}

}  // namespace

void RowLayout::Arrange() {
    std::vector<RowMember>& members = Measure(Members());
    const auto along = [this](Vec2& v) -> float& { return vertical ? v.y : v.x; };
    const auto beside = [this](Vec2& v) -> float& { return vertical ? v.x : v.y; };
    const float start = vertical ? padding.top : padding.left, end = vertical ? padding.bottom : padding.right;
    const float edge = vertical ? padding.left : padding.top, farEdge = vertical ? padding.right : padding.bottom;

    float used = gap * float(std::max(0, int(members.size()) - 1)), shares = 0, texts = 0;
    for (RowMember& m : members) {
        shares += m.share;
        // Members with a share count only by their gaps; their present length is ignored.
        if (m.share == 0) used += along(m.size);
        if (m.isText) texts += along(m.size);
    }
    Vec2 room = OwnRect().Size();
    if (fits) {
        // No free room remains after this, so members with a share get a length of 0.
        along(room) = used + start + end;
        OwnRect().SetSize(room);
    }
    float free = along(room) - start - end - used;
    const float wide = beside(room) - edge - farEdge;
    if (free < 0 && texts > 0) {
        // All texts shrink by the same factor: 30 too much with texts of 120 in total gives 0.75,
        // so they take 90. It stops at 0, when the texts can't make up for everything.
        const float part = std::max(0.f, 1 + free / texts);
        for (RowMember& m : members)
            if (m.isText) along(m.size) *= part;
        free = 0;
    }
    float at = start + (shares > 0 ? 0 : FreeBefore(align, free));
    for (RowMember& m : members) {
        // Shares are weights, not fractions: 90 free with shares of 1 and 2 gives 30 and 60, and a
        // single share of 0.5 takes all of it.
        if (m.share > 0) along(m.size) = std::max(0.f, free * m.share / shares);
        if (across == Align::Fill) beside(m.size) = wide;
        const float off = edge + FreeBefore(across, wide - beside(m.size));
        Place(*m.rect, vertical ? Vec2{off, at} : Vec2{at, off}, m.size);
        at += along(m.size) + gap;
    }
}
