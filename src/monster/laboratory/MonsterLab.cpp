/*
 * Ties the list, the tree and the count of free points to one class of nodes. Clicks in the list
 * come back through callbacks, go to the laboratory manager, and redraw all three parts when it
 * agrees. Init must give the list its callbacks before the first ChangeList, as building the cells
 * hands them on.
 */
#include "monster/laboratory/MonsterLab.h"

#include "engine/text/Format.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"

void MonsterLab::Init() {
    // The type may come from a plain number of whoever opens the screen, so one without a toggle
    // falls back to Melee.
    if (size_t(tabType) >= _toggles.size()) tabType = Type::Melee;
    _list->Init([this](int id, int count) { return DoUpgradeMonsterLabData(id, count); },
                [this](int id) { DoResetMonsterLabData(id); });
    _tree->onClickNode = [this](int id) { _list->JumpTo(id); };
    _toggles[size_t(tabType)]->SetSilently(true);
    ChangeList(tabType);
    SetTextLvPoint();
}

// The fight goes on behind the screen, and a new team level brings a point.
void MonsterLab::OnUpdate() {
    if (_shownPoints != ZO_GamePlay::laboratoryManager.LevelPoint()) Refresh();
}

void MonsterLab::OnToggle(bool isOn, Type type) {
    if (isOn) ChangeList(type);
}

void MonsterLab::ChangeList(Type type) {
    tabType = type;
    std::vector<const data_monsterLapInfo*> rows;
    data_monsterLapInfo::FindAll(type, rows);
    std::ranges::sort(rows, {}, &data_monsterLapInfo::index);
    _list->Build(rows);
    _tree->Build(type, rows);
}

bool MonsterLab::DoUpgradeMonsterLabData(int id, int count) {
    // The answer goes back to the cell, which celebrates on true and stops the hold on false.
    if (!GameController::PingTest() || !ZO_GamePlay::laboratoryManager.DoUpgrade(id, count)) return false;
    Refresh();
    _tree->Celebrate(id);
    return true;
}

void MonsterLab::DoResetMonsterLabData(int id) {
    if (!GameController::PingTest() || !ZO_GamePlay::laboratoryManager.DoReset(id)) return;
    Refresh();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
}

void MonsterLab::Refresh() {
    _list->Refresh();
    _tree->Refresh();
    SetTextLvPoint();
}

void MonsterLab::SetTextLvPoint() {
    // OnUpdate compares with this number; if it weren't stored here, every update would redraw the
    // lot.
    _shownPoints = ZO_GamePlay::laboratoryManager.LevelPoint();
    _textLvPoint->text = Number(_shownPoints);
}
