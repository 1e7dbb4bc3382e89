/*
 * Shows one row of the menu table and answers a press on it. UpdateData copies what a press will
 * need and works out the lock; OnClickItem then either explains with a toast why nothing opens, or
 * raises the row's event and tells the owner through onCellClicked.
 */
#include "ui/menu/SubMainMenuListItem.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/dialogs/PopupInstanceToast.h"

// What has to be won: a whole chapter, or the stage before the one that must be reached.
static std::string NameOfMenuCondition(int stageToReach) {
    if (ZO_GamePlay::StageInLand(stageToReach) == 0)
        return Localisation::Translate("Label/str_ChapterToClear", ZO_GamePlay::LandId(stageToReach));
    return ZO_GamePlay::StageName(stageToReach - 1);
}

void SubMainMenuListItem::UpdateData(const data_BottomHudItemInfo& row) {
    _eventType = row.eventType;
    _stageToReach = row.condition;
    // Worked out once per UpdateData. A stage won while the entry is in view unlocks it only when
    // the row is set again.
    _notEnoughStageCondition = ZO_PlayerData::gamePlayData.clearStageId < row.condition;

    GetObject().name = row.icon;  // for whoever points at it
    GetObject().Get<Button>().SetGrey(_notEnoughStageCondition);
    _imageIcon->sprite = row.icon + "_Door";
    _imageIcon->grey = _notEnoughStageCondition;
    _textTitle->text = Localisation::Translate(row.alias);
    _goLock->SetActive(_notEnoughStageCondition);
    _dot->SetEntry(row);
    _textLock->GetObject().SetActive(_notEnoughStageCondition);
    if (_notEnoughStageCondition)
        _textLock->text = Localisation::Translate("Popup/str_StageCodition", NameOfMenuCondition(row.condition));
}

void SubMainMenuListItem::OnClickItem() {
    if (_notEnoughStageCondition) {
        PopupInstanceToast::Show(
            {.msg = Localisation::Translate("Popup/str_StageCodition", ZO_GamePlay::StageName(_stageToReach - 1))});
        return;
    }
    // The owner isn't told in this case or the locked one, so the sub-menu stays open behind the
    // toast.
    if (_eventType == GameplayEventType::No) {
        PopupInstanceToast::Show("Notice/str_NotYet");
        return;
    }
    // The deck screen is told which deck to show; other events carry 0.
    const bool isDeck = _eventType == GameplayEventType::OpenDeckSetting;
    CanvasHub::RaiseGameplayEvent(_eventType, isDeck ? int(ZO_Deck::Type::MainStory1) : 0);
    // Must have been set before a press can come this far, as calling an empty std::function
    // throws.
    onCellClicked();
}
