#include "monster/medals/PopupMedalList.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "hunter/training/PopupHunterManager.h"
#include "monster/medals/MedalListItem.h"
#include "monster/medals/Medals.h"
#include "monster/medals/PopupMedalTip.h"
#include "records/tables/GameData.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

void PopupMedalList::Open() {
    Screens::Open<PopupMedalList>({}, [](PopupMedalList& closed) { closed.SaveClaims(); });
}

void PopupMedalList::OnShow() {
    _pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    Build();
}

void PopupMedalList::Build() {
    CellList::Entries medals;
    for (const data_MedalInfo& row : Tables().medalInfoList)
        if (row.id != data_MedalInfo::MedalType::Grade1) medals.push_back(int(row.id));
    _medalList->Show<MedalListItem>(medals, [this](MedalListItem& item, int id) {
        item.onCellClicked = [this](const data_MedalInfo& medal) { OnCellClicked(medal); };
        item.UpdateData(*data_MedalInfo::Find(data_MedalInfo::MedalType(id)));
    });
    if (const data_MedalInfo* next = Medals::FindNext()) _medalList->JumpTo(int(next->id), 0);
    _medalHaveSpec->UpdateData();
}

void PopupMedalList::DoRefresh() {
    _medalList->Refresh();
    _medalHaveSpec->UpdateData();
}

void PopupMedalList::OnCellClicked(const data_MedalInfo& medal) {
    if (Medals::Claim(medal))
        OnMewMedalNotify(medal);
    else
        PopupInstanceToast::Show("Notice/str_DontGetMedal");
}

void PopupMedalList::OnMewMedalNotify(const data_MedalInfo& newMedal) {
    needUpdate = true;
    PopupInstanceToast::Show(
        {.showBigbang = true,
         .msg = Localisation::Translate("Skill/str_GetMedal", Localisation::Translate(newMedal.nameAlias))});
    DoRefresh();
    _medalHaveSpec->Celebrate();
}

void PopupMedalList::SaveClaims() {
    if (!std::exchange(needUpdate, false)) return;
    if (ZO_Dialog* hunter = ZO_DialogManager::Instance()->GetController("PopupHunterManager"))
        static_cast<PopupHunterManager*>(hunter)->UpdateHunterData();
    ++ZO_PlayerData::gamePlayData.ver;
    ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::Stays);
    ZO_BuffManager::AfterGrowth({Growth::Medals, true});
}

void PopupMedalList::OnClickMonsterList() {
    OnClickCancel();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenMonsterList);
}

void PopupMedalList::OnClickMedalTip() { Screens::Open<PopupMedalTip>(); }

void PopupMedalList::OnClickCancel() { Close(); }
