#include "arena/worldboss/lobby/PopupWorldBossInfo.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Utils.h"
#include "guidance/missions/ZO_MissionController.h"
#include "records/GlobalStrings.h"
#include "ui/Screens.h"

// Coins alone prove no earlier visit: they may be a gift.
static bool AreBossSkillsLost() {
    const ZO_WorldBossBattleData& record = ZO_PlayerData::battleData.worldBossData;
    return Purse::Owned(ItemType::WorldBossCoin) > 0 && record.wb_SkillData.empty() &&
           !record.wb_SelectedSkills.empty() &&
           ZO_PlayerData::gamePlayData.CheckPlayRecord(ZO_PlayRecord::ActivePlayWorldBoss);
}

void PopupWorldBossInfo::Open() {
    Screens::Open<PopupWorldBossInfo>({}, [](PopupWorldBossInfo& closed) {
        ZO_BattleDataManager& manager = ZO_GamePlay::battleDataManager;
        if (closed._needUpdate)
            ZO_PlayerData::UpgradeWorldBoss(manager.jobInfo.enchantSkillJobList,
                                            manager.battleData().worldBossData.wb_SelectedSkills,
                                            closed.updateGamePlayData);
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::DoneWorldBoss);
    });
}

void PopupWorldBossInfo::OnEnableFS() {
    _needUpdate = updateGamePlayData = false;
    _shownGoods.reset();
}

void PopupWorldBossInfo::OnShow() {
    _pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    if (AreBossSkillsLost() && ZO_PlayerData::CheckVaildFail(GlobalStrings::PLAYER_DATA_BATTLE)) return OnClickCancel();
    updateGamePlayData = ZO_BattleDataManager::CheckForEmptyData();
    _needUpdate = ZO_BattleDataManager::CheckEntrance() || updateGamePlayData;
    ZO_GamePlay::battleDataManager.Init();
    UpdateData();
    _shownGoods = Goods{};
}

void PopupWorldBossInfo::UpdateData() {
    _worldBossUI->UpdateData(
        ZO_BattleDataManager::TodaysBoss(), [this] { OnNeedUpdateWorldBossSkill(); }, [this] { DoGoBattle(); });
}

// The new boss is there with the day, and its strengths with the title data.
void PopupWorldBossInfo::OnTurn(Turn turn) {
    if (turn == Turn::Day)
        UpdateData();
    else
        _worldBossUI->ShowBoss(ZO_BattleDataManager::TodaysBoss());
}

void PopupWorldBossInfo::OnHide() {
    _shownGoods.reset();
    _worldBossUI->DoHide();
}

void PopupWorldBossInfo::OnUpdate() {
    if (!_shownGoods) return;
    Goods goods{Purse::Owned(ItemType::WorldBossCoin), BackendLine::FreeToSpend(ItemType::Diamond)};
    for (const ZO_WorldBossSkillData& skill : ZO_PlayerData::battleData.worldBossData.wb_SkillData)
        goods.books += skill.parts;
    if (std::exchange(_shownGoods, goods) == goods) return;
    _textCoins->text = ZO_Utils::WithSmallRest(ZO_Utils::ShortNotationHud(goods.coins));
    _textDiamonds->text = ZO_Utils::WithSmallRest(ZO_Utils::ShortNotationHud(goods.diamonds));
    _worldBossUI->OnBooksChanged();
}

void PopupWorldBossInfo::OnClickGoWorldBoss() {
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scWorldBoss, 0.1f);
}

void PopupWorldBossInfo::DoGoBattle() {
    _needUpdate = true;
    ZO_MissionController::AddMission(ZO_MissionController::Type::Daliy_WorldBossPlay);
    OnClickCancel();
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scWorldBoss, 0.3f);
}

void PopupWorldBossInfo::OnClickCancel() { Close(); }
