#pragma once
#include "engine/view/CanvasGroup.h"

// Banner, tip, speech box and the open chat share the sky. Each has one of these on the rectangle that is active while
// it is shown; of those, only the one with the highest rank is seen. The others go on, unseen.
class TopSlot : public CanvasGroup {
    COMPONENT(TopSlot, CanvasGroup)

public:
    int rank = 0;
    FIELDS(rank)

    // Whether the player can read it: it has its turn, and neither a dialog nor power saving lies over it.
    bool IsSeen() const;
    // The lower edge of what has its turn, in canvas pixels from below; none when the sky is free. Notices stay below.
    static std::optional<float> LowerEdge();

    void OnEnable() override;
    void OnDisable() override;

private:
    static void ShowHighest();
    static inline std::vector<Ref<TopSlot>> _wanting;
};
