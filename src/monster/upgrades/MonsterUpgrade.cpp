/*
 * Fills the tabs for the selected monster and shows the group whose toggle is on. OnSelectMonster
 * passes the monster and its spare copies on to each tab; a monster without a record counts as not
 * owned, with no copies.
 */
#include "monster/upgrades/MonsterUpgrade.h"

#include "monster/upgrades/MonsterNotices.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"

void MonsterUpgrade::InitToggleGroup(Category category) {
    // A category beyond the toggles falls back to the first tab, and so does a negative one, which
    // becomes huge as a size_t.
    _toggles[size_t(category) < _toggles.size() ? size_t(category) : 0]->Set(true);
}

void MonsterUpgrade::OnToggle() {
    // Groups and toggles are paired by index, so there must be a toggle for each group.
    for (size_t i = 0; i < _groups.size(); ++i) _groups[i]->SetActive(_toggles[i]->IsOn());
}

void MonsterUpgrade::OnSelectMonster(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData) {
    enchant->UpdateData(monsterInfo, monsterData);
    skills->Build(monsterInfo);
    const SpareCopies copies{.monsterInfo = &monsterInfo, .parts = monsterData ? monsterData->parts : 0};
    UpdateMonsterImprove(copies, monsterData != nullptr);
    UpdateMonsterPoten(copies, monsterData);
}

void MonsterUpgrade::UpdateMonsterImprove(const SpareCopies& copies, bool isOwn) {
    const int improvedId = copies.monsterInfo->improve;
    const ZO_MonsterData* improved = ZO_GamePlay::monsterUpgradeManager.GetMonsterData(improvedId);
    std::string whyNoDecomposition;
    // Rarity goes first: for a monster that is neither SS nor owned, owning it would not help. The
    // text stays empty when nothing stands in the way.
    if (!Zo_MonsterUpgradeManager::CanDecompose(*copies.monsterInfo))
        whyNoDecomposition = Localisation::Translate("Notice/str_NotPossibleRarity", "SS");
    else if (!isOwn)
        whyNoDecomposition = MonsterNotices::NotOwned(*copies.monsterInfo);
    improve->Show(copies, {.monsterInfo = data_MonsterInfo::Find(improvedId), .parts = improved ? improved->parts : 0},
                  whyNoDecomposition);
}

void MonsterUpgrade::UpdateMonsterPoten(const SpareCopies& copies, const ZO_MonsterData* monsterData) {
    // A made-up record with a single step tells what one step is worth, so that it can be shown
    // for a monster that is not owned, too.
    const ZO_MonsterData afterOneStep{.id = copies.monsterInfo->monsterId, .poten = 1};
    PotenView::Potential potential{
        .item = copies, .own = monsterData != nullptr, .levelsPerStep = afterOneStep.GetPotenLevel()};
    if (monsterData) {
        potential.level = monsterData->level;
        potential.poten = monsterData->poten;
        potential.cost = data_MonsterPotenInfo::FindCost(copies.monsterInfo->rating, monsterData->poten);
    }
    poten->Show(potential);
    _noticePoten->Show(poten->CanPoten());
}
