/*
 * Draws the hunter from the saved record, not from the working copy, and lets the figure bounce
 * when he gains something.
 */
#include "hunter/training/HunterWindow.h"

#include "backend/ZO_PlayerData.h"
#include "engine/routines/Tween.h"
#include "engine/text/Localisation.h"
#include "hunter/training/HunterTeamInfo.h"
#include "ui/widgets/ItemLooks.h"

void HunterWindow::UpdateData() {
    if (ZO_PlayerData::userAccountInfo) _textName->text = ZO_PlayerData::displayName;
    _textLevel->text = ItemLooks::LevelText(HunterTeamInfo::GetLv());
    _uITovik->Dress(ZO_PlayerData::hunterData);
    _uITovik->OnPlayIdleAnimation();
}

void HunterWindow::Cheer() {
    Object& figure = _uITovik->GetObject();
    // Levels can be bought faster than the bounce ends, and two tweens would fight over the scale.
    Tween::Stop(figure);
    figure.SetScale({1.08f, 0.9f});
    Tween::Scale(figure, {1, 1}, 0.35f).With(Ease::OutBack).Unscaled();
    _spark->Play();
}
