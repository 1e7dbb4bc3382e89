/*
 * Lets the player fill the skill slots for the battle. A tap on a slot opens the picker for it,
 * and a tap on a skill there writes the changed set through DoChangeSkillSet, then tells the lobby
 * by _onChange and _onJump. Select keeps the chosen slot, the picker and the markers in step.
 */
#include "arena/worldboss/skills/WorldBossSetSkill.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "records/tables/GameData.h"

void WorldBossSetSkill::UpdateData(std::function<void()> onChange, std::function<void(int)> onJump) {
    _onChange = std::move(onChange);
    _onJump = std::move(onJump);
    _ids = ZO_GamePlay::battleDataManager.battleData().worldBossData.wb_SelectedSkills;
    // Pads a short selection with id 0, so that each slot has an entry to read.
    _ids.resize(ZO_BattleDataManager::kSlots);
    Select(kNoSlot);
}

void WorldBossSetSkill::Select(int slot) {
    curSelectSlotNumber = slot;
    _picker->SetActive(slot != kNoSlot);
    for (size_t i = 0; i < _ids.size(); ++i) {
        const auto* row = data_WorldBossSkillInfo::FindById(_ids[i]);
        _slotIcons[i]->sprite = row ? row->skillRes : "cell";
        _slotMarkers[i]->SetActive(int(i) == slot);
    }
}

void WorldBossSetSkill::ShowSkillList(int slot) {
    Select(slot);
    const auto& rows = Tables().worldBossSkillInfoList;
    _list->Show<WorldBossSkillSetListItem>(rows.size(), [&rows, id = _ids[slot]](auto& item, int index) {
        item.UpdateData(rows[index]);
        item.SetBlock(rows[index].id == id);
    });
    if (const auto* row = data_WorldBossSkillInfo::FindById(_ids[slot])) _onJump(row->index);
}

void WorldBossSetSkill::OnClickItem(int index) {
    const int id = Tables().worldBossSkillInfoList[index].id;
    if (curSelectSlotNumber == kNoSlot || _ids[curSelectSlotNumber] == id) return;
    const int former = _ids[curSelectSlotNumber];
    // Must come before the assignment, or the new id would be replaced too. With 1, 2, 3 and skill
    // 3 picked for the first slot, this gives 1, 2, 1, and the next line makes it 3, 2, 1.
    std::ranges::replace(_ids, id, former);
    _ids[curSelectSlotNumber] = id;
    Select(kNoSlot);
    if (ZO_GamePlay::battleDataManager.DoChangeSkillSet(_ids)) _onChange();
    _onJump(index);
}
