#pragma once
#include "arena/worldboss/lobby/WorldBossBossInfo.h"
#include "arena/worldboss/lobby/WorldBossInfo.h"
#include "arena/worldboss/skills/WorldBossSetSkill.h"
#include "ui/widgets/RedDot.h"

// All that the lobby shows, and the button that leads into the battle. The rules are ZO_BattleDataManager's.
class WorldBossUI : public Component {
    COMPONENT(WorldBossUI, Component)

public:
    Part<WorldBossBossInfo> _bossInfo;
    Part<WorldBossInfo> _info;
    Part<WorldBossSetSkill> _setSkill;
    Part<Button> _buttonBattle;
    Part<Object> _priceIcon;
    Part<RedDot> _dotBattle;
    Part<Text> _textPrice, _textBattleCount;
    FIELDS(_bossInfo, _info, _setSkill, _buttonBattle, _priceIcon, _dotBattle, _textPrice, _textBattleCount)
    HANDLERS(OnClickGoBattle, OnClickDeckSetting)

    void UpdateData(const data_WorldBossInfo& row, std::function<void()> onSkillChange,
                    std::function<void()> onGoBattle);
    void ShowBoss(const data_WorldBossInfo& row);
    void OnBooksChanged() { _info->RefreshSkills(); }
    void DoHide() { _onGoBattle = nullptr; }

private:
    void OnDifficultTabChange();
    void OnClickDeckSetting();
    void OnClickGoBattle();
    bool SayWhyNot() const;  // false when nothing is in the way
    void DoBattle();

    std::function<void()> _onGoBattle;  // none once the lobby closes
};
