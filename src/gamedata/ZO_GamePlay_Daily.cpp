#include "backend/AuthController.h"
#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "settings/SystemOption.h"
#include "ui/CanvasController.h"

void ZO_GamePlay::CheckMailData() {
    const Ticks last = SystemOption::GetSaveTime("MailBox"), now = ServerClock::Now() + 30 * kTicksPerMinute;
    if (!last || Calendar(last).hour == Calendar(now).hour) return;
    SystemOption::SaveTime("MailBox", now);
    ZO_PlayerData::GetPlayerData({GlobalStrings::PLAYER_DATA_MAXIL_BOX}, BackendApiMethods::GetPlayerData,
                                 [](const DataMap&) { CanvasController::RaiseGameplayEvent(GameplayEventType::CheckNoticeMail); });
}

void ZO_GamePlay::CheckGameContents(bool forceUpdate, std::function<void()> callback) {
    const Ticks last = SystemOption::GetSaveTime(GlobalStrings::TITLE_GAME_CONTENTS), now = ServerClock::Now();
    if (!forceUpdate && (!last || last / kTicksPerDay == now / kTicksPerDay)) return;
    SystemOption::SaveTime(GlobalStrings::TITLE_GAME_CONTENTS, now);
    ZO_GameData::GetTitleData({GlobalStrings::TITLE_GAME_CONTENTS, GlobalStrings::TITLE_BATTLE_CONTENTS_DATA, GlobalStrings::TITLE_EVENT_PRODUCT},
                              [callback = std::move(callback)] {
                                  if (callback) callback();
                                  AuthController::NeedAppUpdate(true);
                              });
}
