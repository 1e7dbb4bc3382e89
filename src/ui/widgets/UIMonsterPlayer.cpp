/*
 * Shows a figure that idles by default and falls back to idle when a clip played once has ended.
 */
#include "ui/widgets/UIMonsterPlayer.h"

#include "ui/widgets/ItemLooks.h"

void UIMonsterPlayer::UpdateData(bool isOwn, const std::string& monsterRes) {
    fill = ItemLooks::Silhouette(isOwn);
    // The fill is set before this, so a change of ownership shows even when the figure stays.
    if (figure == monsterRes) return;
    figure = monsterRes;
    puppet.Wear(figure);
    PlayAnimation();
}

void UIMonsterPlayer::PlayOnce(std::string_view name) {
    if (puppet.Playing() != name) puppet.Play(name, Loop::No);
}

void UIMonsterPlayer::DoClear() { fill = ItemLooks::Silhouette(true); }

void UIMonsterPlayer::OnUpdate() {
    PuppetView::OnUpdate();
    if (puppet.HasEnded()) PlayAnimation();
}
