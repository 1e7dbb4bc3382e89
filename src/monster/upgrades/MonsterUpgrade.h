#pragma once
#include "engine/widgets/Toggle.h"
#include "hunter/copies/ImproveView.h"
#include "hunter/copies/PotenView.h"
#include "monster/upgrades/MonsterEnchantGroup.h"
#include "monster/upgrades/MonsterSkillList.h"
#include "ui/widgets/RedDot.h"

// The four tabs in the middle of the monster screen. They only show and ask: the screen sets their callbacks, stages
// what they ask for, and has them filled again.
class MonsterUpgrade : public Component {
    COMPONENT(MonsterUpgrade, Component)

public:
    INNER_ENUM(Category, Enchant, Skill, Improve, Poten, Evolution)

    Part<MonsterEnchantGroup> enchant;
    Part<MonsterSkillList> skills;
    Part<ImproveView> improve;
    Part<PotenView> poten;
    std::vector<Part<Toggle>> _toggles;  // by category
    std::vector<Part<Object>> _groups;
    Part<RedDot> _noticePoten;
    FIELDS(enchant, skills, improve, poten, _toggles, _groups, _noticePoten)
    HANDLERS(OnToggle)

    void InitToggleGroup(Category category);
    void OnSelectMonster(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData);

private:
    void OnToggle();
    void UpdateMonsterImprove(const SpareCopies& copies, bool isOwn);
    void UpdateMonsterPoten(const SpareCopies& copies, const ZO_MonsterData* monsterData);
};
