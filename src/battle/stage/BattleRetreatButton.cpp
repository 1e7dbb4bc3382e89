/*
 * Passes a click on to onClickEvent, or does nothing if none is set.
 */
#include "battle/stage/BattleRetreatButton.h"

void BattleRetreatButton::OnClickItem() {
    if (onClickEvent) onClickEvent();
}
