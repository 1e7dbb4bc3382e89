#include "arena/worldboss/lobby/WorldBossInfo.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/Shop.h"

void WorldBossInfo::UpdateData(std::function<void()> onSkillChange, std::function<void()> onDifficultChange) {
    _onSkillChange = std::move(onSkillChange);
    _onDifficultChange = std::move(onDifficultChange);
    _tabs[int(ToggleInfo::WorldBossInfo)]->Set(true);
    const bool isElite = ZO_BattleDataManager::TodaysDifficult() == data_WorldBossInfo::Difficult::Elite;
    (isElite ? _toggleHard : _toggleNormal)->Set(true);
}

data_WorldBossInfo::Difficult WorldBossInfo::GetDifficult() const {
    return _toggleHard->IsOn() ? data_WorldBossInfo::Difficult::Elite : data_WorldBossInfo::Difficult::Normal;
}

std::string WorldBossInfo::GetStaticsKey() const { return ZO_BattleDataManager::GetRecordKey(GetDifficult()); }

void WorldBossInfo::OnToggleTab(bool isOn) {
    if (!isOn || !_onSkillChange) return;
    const auto open = std::ranges::find_if(_tabs, [](const Toggle* tab) { return tab->IsOn(); });
    SetContent(ToggleInfo(open - _tabs.begin()));
}

void WorldBossInfo::OnToggleDiff(bool isOn) {
    if (!isOn || !_onDifficultChange) return;
    _onDifficultChange();
    if (_tab == ToggleInfo::RankingRewardInfo || _tab == ToggleInfo::RankingList) SetContent(_tab);
}

void WorldBossInfo::SetContent(ToggleInfo tab) {
    _tab = tab;
    for (size_t i = 0; i < _contents.size(); ++i) _contents[i]->SetActive(i == size_t(tab));
    switch (tab) {
        case ToggleInfo::WorldBossInfo: _detail->UpdateData(); break;
        case ToggleInfo::RankingRewardInfo: _rewardList->Build(GetDifficult()); break;
        case ToggleInfo::SkillInfo:
            _skillList->Build([this](int id) { return DoEnchantSkill(id); }, [this] { _shopHint->Play(); });
            break;
        case ToggleInfo::RankingList: UpdateTopLeaderboard(); break;
    }
}

// What is known stands at once, and stays when the request fails.
void WorldBossInfo::UpdateTopLeaderboard() {
    _rankingList->Build(GetStaticsKey());
    _unread->Arrived();
    if (_rankingList->Rows().empty()) {
        _rankingList->ClearAll();  // whether nobody has fought is not known yet
        _unread->Await([this] { UpdateTopLeaderboard(); });
    }
    ZO_GameData::GetLeaderboardTopPlayer(GetStaticsKey(), 0, WorldBossRankingList::kBest, [self = Ref(this)] {
        if (self) self->OnTopPlayerOk();
    });
}

void WorldBossInfo::OnTopPlayerOk() {
    _unread->Arrived();
    if (_tab == ToggleInfo::RankingList) _rankingList->Build(GetStaticsKey());
}

bool WorldBossInfo::DoEnchantSkill(int id) {
    if (!ZO_GamePlay::battleDataManager.DoEnchantSkill(id)) return false;
    _onSkillChange();
    return true;
}

void WorldBossInfo::DoJumpSkillList(int index) {
    if (_tab != ToggleInfo::SkillInfo) _tabs[int(ToggleInfo::SkillInfo)]->Set(true);
    _skillList->DoJumpSkillList(index);
}

void WorldBossInfo::OnClickGoShop() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupShop, int(data_ShopProductInfo::Category::WorldBoss));
}
