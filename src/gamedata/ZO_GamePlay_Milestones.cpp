#include "backend/GameHost.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ThreeMealTime.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "records/tables/Interface.h"
#include "records/tables/Monsters.h"
#include "settings/SystemOption.h"

static constexpr int kLeastMinutesAway = 10;

void ZO_GamePlay::PayTimeAway(Ticks away) {
    const Ticks minutes = std::min<Ticks>(away / kTicksPerMinute, Tables().constData.MAX_OFFLINE_MINITS);
    if (minutes >= kLeastMinutesAway)
        ZO_PlayerData::OfflineResult(float(minutes), ZO_BuffManager::specMoney.offlineBonus);
}

void ZO_GamePlay::CheckOfflineReward() {
    const bool isSignedOut = !ZO_PlayerData::IsComplete();  // the next entry tells of it then
    if (!isSignedOut && ZO_PlayerData::localData.timeAway.minits > 0) GameHost::showTimeAway();
}

void ZO_GamePlay::CheckEventBuff() {
    ZO_BuffInventory& buffs = ZO_PlayerData::hunterData.buffData;
    const bool isOn = ZO_GameData::IsInBuffEvent() && ThreeMealTime::CheckThreeMealTime();
    if (!isOn)
        buffs.RemoveBuff(ZO_Constants::EVENT_BUFF_ID);
    else if (!buffs.IsBuff(ZO_Constants::EVENT_BUFF_ID))
        buffs.AddBuff({.buffId = ZO_Constants::EVENT_BUFF_ID});
}

namespace {

// "You beat Gargoyle and Tusk Chief! A gift is on its way."
std::string PraiseFor(int stageId) {
    const data_bossStageInfo* bosses = data_bossStageInfo::Find(stageId - 1);
    const data_MonsterInfo* first = bosses ? data_MonsterInfo::Find(bosses->boss1) : nullptr;
    const data_MonsterInfo* second = bosses ? data_MonsterInfo::Find(bosses->boss2) : nullptr;
    if (!first || !second) return {};
    return Localisation::Translate("Notice/str_stageClearReward", Localisation::Translate(second->nameAlias),
                                   Localisation::Translate(first->nameAlias));
}

void SendNewbieReward(int stageId) {
    const data_stageClearInfo* gift = data_stageClearInfo::Find(stageId);
    if (!gift) return;
    // Asked for with the win itself, so that nothing comes between them; shown once the player has seen the win.
    const auto showPresent = [steps = std::make_shared<int>(2)] {
        if (--*steps == 0) GameHost::showPresents();
    };
    ZO_CloudScript::SendM({int(gift->mailType)}, [showPresent](bool isSent) {
        if (isSent) showPresent();
    });
    ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::Stays);
    ZO_Coroutine::WaitTime(
        [praise = PraiseFor(stageId), showPresent] {
            if (!praise.empty()) GameHost::showPraise(praise);
            showPresent();
        },
        3);
}

}  // namespace

void ZO_GamePlay::ClearNewStage(int stageId) {
    constexpr int kAskForRating = 110;
    ZO_MissionController::SetMission(data_MissionInfo::Type::StageClear, stageId);
    if (const data_analyticsInfo* milestone = data_analyticsInfo::FindByType(data_analyticsInfo::Type::Stage, stageId))
        ZO_Analytics::LogEvent(ZO_Analytics::event_stage_clear + std::to_string(milestone->count));
    if (stageId >= ZO_Constants::STAGE_CLEAR_MAIL_MAX_STAGE) return;
    SendNewbieReward(stageId);
    if (stageId != kAskForRating) return;
    ZO_Coroutine::WaitTime(
        [] {
            if (!SystemOption::GetRateUs()) GamePlayHub::RaiseGameplayEvent(GameplayEventType::RateUs);
        },
        12);
}

void ZO_GamePlay::UpdateCoin(const std::string& vcType) {
    using enum GameplayEventType;
    for (const auto& [code, event] : {std::pair{"GD", UpdateCoinGold},
                                      {"MS", UpdateCoinMonster},
                                      {"HC", UpdateCoinHunterCoin},
                                      {"ES", UpdateCoinEnchant}})
        if (vcType == code) CanvasHub::RaiseGameplayEvent(event);
}
