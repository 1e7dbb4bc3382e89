#pragma once
#include "arena/worldboss/lobby/WorldBossDetail.h"
#include "arena/worldboss/lobby/WorldBossRankerRewardList.h"
#include "arena/worldboss/lobby/WorldBossRankingList.h"
#include "arena/worldboss/skills/WorldBossSkillList.h"
#include "engine/widgets/Toggle.h"
#include "ui/widgets/UnreadList.h"

// The lobby's four tabs, and the difficulty whose rewards and ranking they show.
class WorldBossInfo : public Component {
    COMPONENT(WorldBossInfo, Component)

public:
    enum class ToggleInfo { WorldBossInfo, RankingRewardInfo, SkillInfo, RankingList };

    std::vector<Part<Toggle>> _tabs;  // both by ToggleInfo
    std::vector<Part<Object>> _contents;
    Part<Toggle> _toggleNormal, _toggleHard;
    Part<WorldBossDetail> _detail;
    Part<WorldBossRankerRewardList> _rewardList;
    Part<WorldBossSkillList> _skillList;
    Part<WorldBossRankingList> _rankingList;
    Part<Spark> _shopHint;
    Part<UnreadList> _unread;
    FIELDS(_tabs, _contents, _toggleNormal, _toggleHard, _detail, _rewardList, _skillList, _rankingList, _shopHint,
           _unread)
    HANDLERS(OnToggleTab, OnToggleDiff, OnClickGoShop)

    void UpdateData(std::function<void()> onSkillChange, std::function<void()> onDifficultChange);
    data_WorldBossInfo::Difficult GetDifficult() const;
    void DoJumpSkillList(int index);
    void ShowStrengths() { _detail->SetBuff(); }
    void RefreshSkills() { _skillList->Refresh(); }

private:
    void OnToggleTab(bool isOn);
    void OnToggleDiff(bool isOn);
    void OnClickGoShop();
    void SetContent(ToggleInfo tab);
    std::string GetStaticsKey() const;
    void UpdateTopLeaderboard();
    void OnTopPlayerOk();
    bool DoEnchantSkill(int id);

    ToggleInfo _tab{};
    std::function<void()> _onSkillChange, _onDifficultChange;
};
