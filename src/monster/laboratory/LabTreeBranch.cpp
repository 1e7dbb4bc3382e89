/*
 * Draws one node on the tree, with its level from the working copy and its lock from the player's
 * record.
 */
#include "monster/laboratory/LabTreeBranch.h"

#include "engine/text/Format.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"

void LabTreeBranch::UpdateData(const data_monsterLapInfo* node) {
    _node = node;
    _icon->GetObject().SetActive(node);
    if (node) _icon->sprite = node->iconRes;
    Refresh();
}

void LabTreeBranch::Refresh() {
    const int level = _node ? ZO_GamePlay::laboratoryManager.LevelOf(_node->id) : 0;
    // Level 1 of 10 gives 0.73 and the last level 1. Without a node the level is 0, so _node isn't
    // read here.
    _light->colour.a = level > 0 ? 0.7f + 0.3f * float(level) / float(_node->maxLevel) : 0;
    _textLevel->text = level > 0 ? Format("{0}/{1}", level, _node->maxLevel) : "";
    _icon->grey = _node && ZO_LaboratoryManager::LockOf(*_node) != ZO_LaboratoryManager::Lock::None;
    _lock->SetActive(_icon->grey);
}
