#pragma once
#include "battle/combat/BotStatus.h"
#include "battle/scenery/UIBotIcon.h"
#include "engine/routines/Routine.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"

// The card of one of the player's monsters: its head, level, health with a shield, and how soon its skill is ready.
class BotProfile : public BotStatus {
    COMPONENT(BotProfile, BotStatus)

public:
    static constexpr bool kNeedsRect = true;
    Part<Image> _plate;  // behind the head, in the colour of its rating
    Part<UIBotIcon> _botIcon;
    Part<Text> _textLevel;
    Part<ProgressBar> _rtProgress, _rtProgressShield, _rtProgressSkill;
    FIELDS(_plate, _botIcon, _textLevel, _rtProgress, _rtProgressShield, _rtProgressSkill)

    void UpdateData(const data_MonsterInfo& botInfo) override;
    void Revive(float hpPercentage) override;
    void UpdateHealth(float rate) override;
    void UpdateSkillCoolTime(float coolTime) override { _skillCoolTime = coolTime; }
    void SetAsDie() override;
    void UpdateSkillTime(float remainTime) override;
    void UpdateLevel(int level) override;

private:
    Routine IESkillReload();

    float _skillCoolTime = 0, _skillRemainTime = 0;
    Routine _IESkillReload;
};
