/*
 * Shows the chart, makes its close button work and tells the tutorial that it has opened.
 */
#include "monster/collection/PopupMonsterRelation.h"

#include "foundation/app/GameplayEventHub.h"

void PopupMonsterRelation::OnEnableFS() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    TutorialHub::RaiseGameplayEvent(GameplayEventType::OpenMonsterRelation);
}

void PopupMonsterRelation::OnClickCancel() { Close(); }
