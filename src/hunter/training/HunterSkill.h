#pragma once
#include "ui/widgets/CellList.h"

// The skill tab: every skill of the hunter, the super skills that are unlocked first.
class HunterSkill : public CellList {
    COMPONENT(HunterSkill, CellList)

public:
    void Init(int skillId);                           // the next DoShow begins at this one
    void DoShow(std::function<void()> onNeedUpdate);  // called whenever levels were staged

private:
    bool DoEnchantSkill(int skillId, int amount);

    std::function<void()> _onNeedUpdate;
    int _firstSkillId = 0;
    bool _isFirstBuild = false;
};
