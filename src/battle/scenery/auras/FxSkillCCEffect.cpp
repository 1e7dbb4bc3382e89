/*
 * Dresses one effect as poison, fire or ice: the kind picks the colours and switches the bubbles
 * or the ice on.
 */
#include "battle/scenery/auras/FxSkillCCEffect.h"

#include "battle/scenery/auras/StartSize.h"

void FxSkillCCEffect::UpdateData(CCtype cctype, int size) {
    constexpr ColourSpan kColours[] = {
        // by CCtype
        {{0.89f, 0.35f, 0.96f, 0.5f}, {0.56f, 0.28f, 0.53f, 0.5f}},
        {{1, 0.69f, 0.18f, 0.5f}, {0.89f, 0.21f, 0.19f, 0.5f}},
        {{0.39f, 0.79f, 0.97f, 0.5f}, {0.19f, 0.59f, 0.89f, 0.5f}},
    };
    const ColourSpan& colours = kColours[int(cctype)];
    _particleMain->particles.colour = colours;
    _particleCloud->particles.colour = colours.min;
    _goPosisonBubble->SetActive(cctype == CCtype::Poison);
    _goIceBorn->SetActive(cctype == CCtype::Ice);
    // A posKey up to 300 gives flakes of 0.3 to 0.42, a larger one 0.5 to 0.7.
    const float flake = size <= 300 ? 0.3f : 0.5f;
    SetStartSize(*this, *_particleIce, {flake, 1.4f * flake});
}
