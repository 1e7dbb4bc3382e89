/*
 * Opens the laboratory's screen on a fresh working copy and hands the staged jobs over through the
 * callback given to Screens::Open.
 */
#include "monster/laboratory/PopupLaboratory.h"

#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"

void PopupLaboratory::Open(PopupData data) {
    Screens::Open<PopupLaboratory>(data, [](PopupLaboratory&) { ZO_GamePlay::laboratoryManager.Commit(); });
}

void PopupLaboratory::OnSet(const std::any& data) {
    Keep(data, _popupData);
    _pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    // Comes before the lab's Init, which already draws levels and points from the working copy.
    ZO_GamePlay::laboratoryManager.Init();
    // An opening on another tab leaves the class as it was. MonsterLab::Init checks the range.
    if (_popupData.tabType == TabType::Lab) _monsterLab->tabType = MonsterLab::Type(_popupData.subTabtype);
    _monsterLab->Init();
    OnChangeTab(_popupData.tabType);
}

void PopupLaboratory::OnChangeTab(TabType tabType) {
    _goAbility->SetActive(tabType == TabType::Ability);
    _monsterLab->GetObject().SetActive(tabType != TabType::Ability);
}

void PopupLaboratory::OnClickLock() { PopupInstanceToast::Show("Notice/str_NotYet"); }

void PopupLaboratory::OnClickCancel() { Close(); }
