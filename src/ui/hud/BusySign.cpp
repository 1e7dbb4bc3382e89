/*
 * Fades the sign in after a moment and makes its sparks hop in turn.
 */
#include "ui/hud/BusySign.h"

#include "engine/scene/Time.h"

void BusySign::OnEnable() {
    _shown = 0;
    _sign->colour.a = 0;
}

void BusySign::OnUpdate() {
    _shown += Time::unscaledDelta;
    // Unseen up to 0.4 seconds, half there at 0.5, full from 0.6.
    _sign->colour.a = std::clamp((_shown - 0.4f) * 5, 0.f, 1.f);
    for (size_t i = 0; i < _sparks.size(); ++i) {
        const float hop = std::max(0.f, std::sin(_shown * 6 - float(i) * 0.8f)) * 10;
        _sparks[i]->SetAnchoredPosition({_sparks[i]->AnchoredPosition().x, hop - 3});
    }
}
