/*
 * Ties a toggle and its ring to the shared flag for repeated play.
 */
#include "battle/stage/Repeat.h"

#include "gamedata/ZO_GamePlay.h"

void Repeat::UpdateData() { _toggleRepeat->Set(ZO_GamePlay::repeatPlay); }

void Repeat::OnToggleRepeat(bool isOn) {
    ZO_GamePlay::repeatPlay = isOn;
    _goImageRing->SetActive(isOn);
}
