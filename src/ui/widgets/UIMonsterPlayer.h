#pragma once
#include "engine/animation/PuppetView.h"

// A monster, a pet or the hunter alive on a screen, as large as its rectangle allows. For the hunter in costume and
// with a weapon there is UITovik.
class UIMonsterPlayer : public PuppetView {
    COMPONENT(UIMonsterPlayer, PuppetView)

public:
    static constexpr bool kNeedsRect = true;

    // What the player does not own is a silhouette. The figure that is shown already moves on undisturbed.
    void UpdateData(bool isOwn, const std::string& monsterRes);
    void PlayAnimation() { puppet.Play("idle", Loop::Yes); }
    void PlayOnce(std::string_view name);  // "attack_01", say; then it stands again
    void DoClear();                        // in colour again

    void OnUpdate() override;
};
