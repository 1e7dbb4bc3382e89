/*
 * Sets up the skill buttons for a battle and turns a click into a BotSkill in the scene. _slots
 * holds the uses left, and the buttons are told the new number after each use.
 */
#include "arena/worldboss/skills/WorldBossSkillController.h"

#include "backend/ZO_PlayerData.h"
#include "battle/scenery/CameraController.h"
#include "engine/scene/Pool.h"
#include "records/GlobalStrings.h"

void WorldBossSkillController::InitSkill(CameraController& camera) {
    const ZO_BattleData& record = ZO_PlayerData::battleData;
    const std::vector<int>& selected = record.worldBossData.wb_SelectedSkills;
    GetObject().SetActive(true);
    _camera = camera;
    _slots.assign(_buttons.size(), {});
    for (size_t slot = 0; slot < _buttons.size(); ++slot) {
        // A slot beyond the saved selection, or with an unknown id, hides its button.
        const auto* row = slot < selected.size() ? data_WorldBossSkillInfo::FindById(selected[slot]) : nullptr;
        _buttons[slot]->GetObject().SetActive(row);
        if (!row) continue;
        const ZO_WorldBossSkillData* held = record.FindSkill(row->id);
        _slots[slot] = ZO_WorldBossSkillLevelData::Of(*row, held ? held->lv : 1);
        _buttons[slot]->UpdateData(*row, _slots[slot].skillCount);
        _buttons[slot]->onUse = [this, slot] { OnClickUseSkill(slot); };
    }
}

void WorldBossSkillController::OnClickUseSkill(size_t slot) {
    ZO_WorldBossSkillLevelData& skill = _slots[slot];
    Pool* pool = Pool::Find(GlobalStrings::POOL_WORLD_BOSS_SKILL_EFFECT);
    // The use is counted after the spawn, so a failed spawn costs none.
    Object* use = pool && skill.skillCount > 0 ? pool->Spawn("BotSkill") : nullptr;
    if (!use) return;
    _buttons[slot]->UseSkill(--skill.skillCount);
    // Initialize casts from the object's own position, so this has to come first.
    use->SetPosition(_camera->GetObject().Position());
    use->Get<BotSkill>().Initialize(skill, *_camera);
    // Long enough for the hit and the show after it: 0.5 and 1.2 give 1.7 seconds.
    Pool::Despawn(*use, data_WorldBossSkillInfo::FindById(skill.skillId)->onHitTime + BotSkill::kShowTime);
}
