#include "engine/widgets/ProgressBar.h"

// The ends belong to the bar at any part, so its width need not be known: a list may not have placed it yet.
void ProgressBar::Set(float to) {
    part = std::clamp(to, 0.f, 1.f);
    if (!fill) return;
    const float ends = fill->GetObject().Parent()->FindRect()->Size().y * (1 - part);
    fill->SetAnchors({0, 0}, {part, 1});
    fill->SetSizeDelta({ends, 0});
    fill->SetAnchoredPosition({ends * fill->Pivot().x, 0});
    fill->GetObject().SetActive(part > 0);
}
