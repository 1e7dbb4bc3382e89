/*
 * Draws the first page: the week's tower, its levels, and the floor that the player leafs to with
 * its rewards and buttons. Init sets all of it up from the tower's record. After that, a new level
 * or floor ends in UpdateFloor, which redraws what depends on either. Level changes and sweeps go
 * through the Tower namespace, which may refuse them; on success the dialog hears of it through
 * the callbacks, which must be set beforehand.
 */
#include "modes/tower/TribeTowerSelectDifficulty.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "modes/frame/LevelListItem.h"
#include "modes/frame/Sweeps.h"
#include "modes/tower/Tower.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/rewards/PopupRewardItem.h"
#include "ui/widgets/ButtonItemInfo.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/RegionWindow.h"
#include "ui/widgets/ResetTime.h"

namespace {

constexpr float kPinAtGate = 96, kPinAtTop = 400;  // over the foot of the tower's picture

void ShowTowerRewards(RewardRow& row, const RewardList& rewards, bool areReceived) {
    row.Show(rewards);
    for (size_t i = 0; i < rewards.size(); ++i) {
        row.Cell(i).SetReceived(areReceived);
        Object& cell = row.Cell(i).GetObject();
        cell.Get<Image>().touchable = true;
        // This runs again for each floor and level, so a cell that already has its ButtonItemInfo
        // only gets the new item type.
        ButtonItemInfo* info = cell.Find<ButtonItemInfo>();
        (info ? *info : cell.Add<ButtonItemInfo>()).SetItemType(rewards[i].rewardType);
    }
}

}  // namespace

void TribeTowerSelectDifficulty::Init(const data_TribeTowerInfo& tower) {
    // Opens on the highest cleared floor, which is the best one to sweep. A fresh record stands at
    // 0, but floors count from 1.
    _floor = std::max(1, Tower::Record().floor);
    SetInfo(tower);
    BuildLevelList(tower.maxLevel);
    UpdateFloor();
}

void TribeTowerSelectDifficulty::SetInfo(const data_TribeTowerInfo& tower) {
    RegionWindow::Show(*_window, Tower::RegionOf(tower));
    _imageTower->sprite = Format("Tower_{0}", NameOf(tower.tribeType));
    imageTribeIcon->sprite = tower.tribeIcon;
    textTowerTribe->text = Localisation::Translate(tower.nameAlias);
    textInitTime->text = ResetTime::OfWeek();
    _iconHunter->UpdateDataHunterProfile(ZO_PlayerData::hunterData.selectedCostumeID);
    // The cast keeps the fraction, as whole numbers would give 0 all the way to the top. Halfway
    // up, the pin sits at 96 + 0.5 * 304 = 248.
    const float climbed = float(Tower::Record().floor) / ZO_Constants::MAX_FLOOR_IN_TRIBE;
    _pin->SetAnchoredPosition({0, std::lerp(kPinAtGate, kPinAtTop, climbed)});
}

void TribeTowerSelectDifficulty::ShowTimeLeft() { textTimer->text = ResetTime::TimeUntil(ResetTime::NextWeek()); }

// ---- the level

void TribeTowerSelectDifficulty::BuildLevelList(int maxLevel) {
    CellList::Entries levels;
    for (int level = 1; level <= maxLevel; ++level) levels.push_back(level);
    tribeTowerLevelList->Show<LevelListItem>(levels, [](LevelListItem& item, int level) {
        const bool isSelected = level == Tower::Record().level;
        // Entered at level 3, the tower shows 3 as selected and locks the others for the rest of
        // the week.
        const bool isLocked = Tower::Record().play && !isSelected;
        item.UpdateData(level, Localisation::Translate("Popup/str_TribeTowerLevel", level),
                        Tower::RecommendedStage(level),
                        isLocked ? LevelListItem::Mark::Locked : LevelListItem::Mark::None, isSelected);
    });
    tribeTowerLevelList->JumpTo(Tower::Record().level, 0);
}

void TribeTowerSelectDifficulty::SetLevel(int level) {
    // Refused after the tower was entered or outside the table's levels. The record is then
    // unchanged, so nothing is reported or redrawn.
    if (!Tower::SetLevel(level)) return PopupInstanceToast::Show("Notice/str_TribeTowerNotSetDifficulty");
    onNeedUpdateCallback();
    tribeTowerLevelList->Refresh();
    UpdateFloor();
}

// ---- the floors

void TribeTowerSelectDifficulty::OnClickFloorNext() {
    // Wraps round: with a hundred floors, 99 leads to 100 and 100 to 1.
    _floor = _floor % ZO_Constants::MAX_FLOOR_IN_TRIBE + 1;
    UpdateFloor();
}

void TribeTowerSelectDifficulty::OnClickFloorPrev() {
    // The other way round, floor 1 leads to the top.
    _floor = _floor > 1 ? _floor - 1 : ZO_Constants::MAX_FLOOR_IN_TRIBE;
    UpdateFloor();
}

// Needed after a change of level too, since the rewards are worked out from both level and floor.
void TribeTowerSelectDifficulty::UpdateFloor() {
    const ZO_TribeTowerData& record = Tower::Record();
    textLevel->text = record.floor > 0
                          ? Localisation::Translate("Popup/str_TribeTowerLevelMaxFloor", record.level, record.floor)
                          : Localisation::Translate("Popup/str_TribeTowerLevel", record.level);
    textFloor->text = Localisation::Translate("Popup/str_TribeTowerFloor", _floor);
    SetReward();
    CheckButton();
}

void TribeTowerSelectDifficulty::SetReward() {
    // The first clear of a floor pays once, so floors up to the record are marked as received. A
    // sweep can be repeated for tickets, so its row has no such mark.
    ShowTowerRewards(*tribeChallengeReward, Tower::RewardsOf(_floor, false), _floor <= Tower::Record().floor);
    ShowTowerRewards(*tribeClearReward, Tower::RewardsOf(_floor, true), false);
}

void TribeTowerSelectDifficulty::CheckButton() {
    const char* sweep = Tower::Tickets() > 0 ? "Popup/str_TribeTowerfloorClear" : "Popup/str_NoTowerTickets";
    // Comes after the choice by tickets and overrides it: with floor 12 as the record, floor 13
    // says that it cannot be swept, however many tickets there are.
    if (!Tower::CanSweep(_floor)) sweep = "Popup/str_nonfloorChallenge";
    buttonClear->SetGrey(!Tower::CanSweep(_floor) || Tower::Tickets() < 1);
    buttonClear->label->text = Localisation::Translate(sweep, _floor);

    const char* challenge = Tower::IsOpen() ? "Popup/str_TribeTowerfloorChallenge" : "Popup/str_nonfloorChallenge";
    if (Tower::IsAtTop()) challenge = "Popup/str_TribeTowerFloorMax";
    buttonChanllenge->SetGrey(!Tower::IsOpen() || Tower::IsAtTop());
    // The challenge is for the next floor of the record, not for the one being looked at.
    buttonChanllenge->label->text = Localisation::Translate(challenge, Tower::NextFloor());
}

void TribeTowerSelectDifficulty::OnClickGoParty() {
    // These are the conditions that grey the button in CheckButton; here each one tells the player
    // its reason.
    if (!Tower::IsOpen()) return PopupInstanceToast::Show("Notice/str_NonPlayTribeTower");
    if (Tower::IsAtTop()) return PopupInstanceToast::Show("Notice/str_MaxFloorTribeTower");
    onClickGoPartyCallback();
}

void TribeTowerSelectDifficulty::OnClickClear() {
    // CanSweep is also false while the tower is closed, so this check has to come first for the
    // message to fit.
    if (!Tower::IsOpen()) return PopupInstanceToast::Show("Notice/str_NonPlayTribeTower");
    if (!Tower::CanSweep(_floor)) return PopupInstanceToast::Show("Notice/str_NonClearMaxFloor");
    if (Tower::Tickets() < 1)
        return PopupInstanceToast::Show(
            {.msg = PriceButton::NotEnough(ItemType::TribeTowerTicket, "Notice/str_NotEnoughTicket")});
    AskHowManySweeps(ItemType::TribeTowerTicket, [self = Ref(this)](int count) {
        if (self) self->DoRequestClear(count);
    });
}

void TribeTowerSelectDifficulty::DoRequestClear(int clearCount) {
    const Granted rewards = Tower::Sweep(_floor, clearCount);
    // Sweep checks floor and tickets again and spends them. An empty result means that nothing was
    // granted, so there is nothing to show.
    if (!rewards) return;
    onSwept();
    // The last ticket may be gone now, which greys the sweep button.
    CheckButton();
    PopupRewardItem::Show(
        {.strTitle = Localisation::Translate("Popup/str_TitleRewardTribe", _floor), .rewardList = *rewards});
}
