#include "monster/collection/PopupMonsterRelation.h"

#include "guidance/tutorial/ZO_TutorialController.h"

void PopupMonsterRelation::OnEnableFS() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    ZO_TutorialController::RaiseGameplayEvent(GameplayEventType::OpenMonsterRelation);
}

void PopupMonsterRelation::OnClickCancel() { Close(); }
