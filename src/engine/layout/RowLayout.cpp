#include "engine/layout/RowLayout.h"

#include "engine/layout/FitText.h"

void RowLayout::Arrange() {
    struct Member {
        Rect* rect;
        Vec2 size;
        float share = 0;
        bool isText = false;
    };
    static std::vector<Member> members;
    members.clear();
    for (Rect* rect : Members()) {
        const auto* element = rect->GetObject().Find<LayoutElement>();
        const auto* text = rect->GetObject().Find<FitText>();
        const Vec2 size = text ? text->Wanted() : rect->Size();
        if (text && size.x == 0) continue;  // an empty label takes no gap either
        members.push_back({rect, size, element ? element->share : 0, text != nullptr});
    }
    const auto along = [this](Vec2& v) -> float& { return vertical ? v.y : v.x; };
    const auto beside = [this](Vec2& v) -> float& { return vertical ? v.x : v.y; };
    const float start = vertical ? padding.top : padding.left, end = vertical ? padding.bottom : padding.right;
    const float edge = vertical ? padding.left : padding.top, farEdge = vertical ? padding.right : padding.bottom;

    float used = gap * float(std::max(0, int(members.size()) - 1)), shares = 0, texts = 0;
    for (Member& m : members) {
        shares += m.share;
        if (m.share == 0) used += along(m.size);
        if (m.isText) texts += along(m.size);
    }
    Vec2 room = OwnRect().Size();
    if (fits) {
        along(room) = used + start + end;
        OwnRect().SetSize(room);
    }
    float free = along(room) - start - end - used;
    const float wide = beside(room) - edge - farEdge;
    if (free < 0 && texts > 0) {
        const float part = std::max(0.f, 1 + free / texts);
        for (Member& m : members)
            if (m.isText) along(m.size) *= part;
        free = 0;
    }
    float at = start + (shares > 0 || align == Align::Start ? 0 : align == Align::End ? free : free / 2);
    for (Member& m : members) {
        if (m.share > 0) along(m.size) = std::max(0.f, free * m.share / shares);
        if (across == Align::Fill) beside(m.size) = wide;
        const float off = edge + (across == Align::Middle ? (wide - beside(m.size)) / 2
                                  : across == Align::End  ? wide - beside(m.size)
                                                          : 0);
        const Vec2 corner = vertical ? Vec2{off, at} : Vec2{at, off},
                   pivot = m.rect->Pivot();  // the corner: upper left, y downwards
        m.rect->SetAnchors({0, 1}, {0, 1});
        m.rect->SetSizeDelta(m.size);
        m.rect->SetAnchoredPosition({corner.x + pivot.x * m.size.x, (pivot.y - 1) * m.size.y - corner.y});
        at += along(m.size) + gap;
    }
}
