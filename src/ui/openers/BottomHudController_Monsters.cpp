/*
 * Opens the monster list with a category and a monster's id.
 */
#include "monster/collection/PopupMonsterList.h"
#include "ui/menu/BottomHudController.h"

void BottomHudController::OnClickMonster(int category, int monsterId) {
    PopupMonsterList::Open({monsterId, PopupMonsterList::Category(category)});
}
