#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/AuthController.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "records/GlobalStrings.h"
#include "records/tables/Mails.h"
#include "settings/SystemOption.h"

void ZO_GamePlay::CheckMailData() {
    const Ticks last = SystemOption::GetSaveTime("MailBox"), now = ServerClock::Now() + 30 * kTicksPerMinute;
    // Not by the hour of the day: who looks in at the same one every evening would never have any mail.
    if (!last || last / kTicksPerHour == now / kTicksPerHour) return;
    ZO_PlayerData::GetPlayerData({GlobalStrings::PLAYER_DATA_MAXIL_BOX}, BackendApiMethods::GetPlayerData,
                                 [now](const DataMap&) {
                                     // Only now, so that a read that fails is tried again.
                                     SystemOption::SaveTime("MailBox", now);
                                     CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeMail);
                                 });
}

void ZO_GamePlay::CheckGameContents(bool forceUpdate, std::function<void()> callback) {
    const Ticks last = SystemOption::GetSaveTime(GlobalStrings::TITLE_GAME_CONTENTS), now = ServerClock::Now();
    if (!forceUpdate && (!last || last / kTicksPerDay == now / kTicksPerDay)) return;
    ZO_GameData::GetTitleData({GlobalStrings::TITLE_GAME_CONTENTS, GlobalStrings::TITLE_BATTLE_CONTENTS_DATA,
                               GlobalStrings::TITLE_EVENT_PRODUCT},
                              [now, callback = std::move(callback)] {
                                  // Only now, so that a read that fails is tried again.
                                  SystemOption::SaveTime(GlobalStrings::TITLE_GAME_CONTENTS, now);
                                  if (callback) callback();
                                  AuthController::NeedAppUpdate(true);
                              });
}

static bool IsNewDay(int dayOffset) { return dayOffset != ServerClock::Today().dayOfYear; }

// Its week has the same number again a year later.
static void EndPastTower() {
    ZO_TribeTowerData& tower = ZO_PlayerData::battleData.tribeTowerData;
    if (tower.week != ServerClock::Today().isoWeek) tower.week = 0;
}

void ZO_GamePlay::CheckTitleDataDayCount() {
    const bool missions = IsNewDay(ZO_PlayerData::missionData.dayOffset),
               boss = IsNewDay(ZO_PlayerData::battleData.worldBossData.dayOffset);
    if (missions) ZO_MissionController::ResetDailyMission();
    if (boss) {
        EndPastTower();
        ZO_BattleDataManager::ResetBattleCount();  // saves both
    }
    if (missions || boss) ZO_PlayerData::UpdatePlayerData();
}

void ZO_GamePlay::CheckResetDailyMission(std::function<void(bool)> callback) {
    if (!IsNewDay(ZO_PlayerData::missionData.dayOffset)) {
        if (callback) callback(true);
        return;
    }
    ZO_MissionController::ResetDailyMission();
    ZO_PlayerData::UpdatePlayerData(std::move(callback));
}

void ZO_GamePlay::CheckResetBattleDataBattleCount(std::function<void(bool)> callback) {
    if (!IsNewDay(ZO_PlayerData::battleData.worldBossData.dayOffset)) {
        if (callback) callback(true);
        return;
    }
    ZO_BattleDataManager::ResetBattleCount();
    ZO_PlayerData::UpdatePlayerData(std::move(callback));
}

static void CheckGiftLater() {
    const auto again = [player = ZO_PlayerData::playerId] {
        if (ZO_PlayerData::playerId == player && !ZO_GamePlay::firstEnter) ZO_GamePlay::CheckGift();
    };
    ZO_Coroutine::WaitTime(again, 30);
}

// That it was given is saved with the gift.
void ZO_GamePlay::CheckGift() {
    ZO_MainStoryPlayData& progress = ZO_PlayerData::gamePlayData;
    if (progress.CheckPlayRecord(ZO_PlayRecord::ActiveGiftGodEgg)) return;
    if (ZO_PlayerData::loginTrackerState != LoginTrackerState::Valid) return CheckGiftLater();
    progress.SetPlayRecord(ZO_PlayRecord::ActiveGiftGodEgg);
    ZO_CloudScript::SendM({int(data_MailInfo::Type::NewUserEventGift)});
    ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::Stays);
}
