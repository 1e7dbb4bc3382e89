#include "engine/layout/RowLayout.h"

void RowLayout::Arrange() {
    const std::vector<Rect*>& members = Members();
    const auto along = [this](Vec2 v) { return vertical ? v.y : v.x; };
    const auto across = [this](Vec2 v) { return vertical ? v.x : v.y; };
    const float start = vertical ? padding.top : padding.left, end = vertical ? padding.bottom : padding.right;
    const float edge = vertical ? padding.left : padding.top, farEdge = vertical ? padding.right : padding.bottom;

    float used = gap * float(std::max<int>(0, int(members.size()) - 1)), shares = 0;
    const auto shareOf = [](const Rect* r) {
        const auto* element = r->GetObject().Find<LayoutElement>();
        return element ? element->share : 0;
    };
    for (const Rect* r : members) {
        const float share = shareOf(r);
        shares += share;
        if (share == 0) used += along(r->Size());
    }
    Vec2 room = OwnRect().Size();
    if (fits) {
        (vertical ? room.y : room.x) = used + start + end;
        OwnRect().SetSize(room);
    }
    const float free = along(room) - start - end - used, wide = across(room) - edge - farEdge;
    float at = start + (shares > 0 || align == Align::Start ? 0 : align == Align::End ? free : free / 2);
    for (Rect* r : members) {
        Vec2 size = r->Size();
        if (const float share = shareOf(r); share > 0) (vertical ? size.y : size.x) = std::max(0.f, free * share / shares);
        if (this->across == Align::Fill) (vertical ? size.x : size.y) = wide;
        const float beside = edge + (this->across == Align::Middle ? (wide - across(size)) / 2 : this->across == Align::End ? wide - across(size) : 0);
        const Vec2 corner = vertical ? Vec2{beside, at} : Vec2{at, beside};  // upper left, y downwards
        r->SetAnchors({0, 1}, {0, 1});
        r->SetSizeDelta(size);
        r->SetAnchoredPosition({corner.x + r->Pivot().x * size.x, (r->Pivot().y - 1) * size.y - corner.y});
        at += along(size) + gap;
    }
}
