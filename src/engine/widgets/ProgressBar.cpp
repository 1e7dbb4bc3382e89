#include "engine/widgets/ProgressBar.h"

void ProgressBar::Set(float to) {
    part = std::clamp(to, 0.f, 1.f);
    if (!fill) return;
    const Object* room = fill->GetObject().Parent();
    const Vec2 size = room->FindRect()->Size();
    const float least = size.x > 0 ? std::min(1.f, size.y / size.x) : 0;
    fill->SetAnchors({0, 0}, {std::max(part, least), 1});
    fill->GetObject().SetActive(part > 0);
}
