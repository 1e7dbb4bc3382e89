#include "backend/Staging.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "community/mail/ZO_MailController.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/DayBook.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"

namespace {

void RemoveExpiredMail() {
    std::vector<int> expired;
    Ticks end = 0;  // each has come after the one before, even if the clock was behind then
    for (const ZO_MailData& mail : ZO_PlayerData::mailBox.mailList) {
        end = std::max(end, ZO_MailController::EndOf(mail));
        if (ServerClock::IsLongPast(end)) expired.push_back(mail.seq);
    }
    if (!expired.empty()) ZO_CloudScript::RemoveMail(expired);
}

// Days and weeks have the same numbers again a year later.
void ForgetLastYear() {
    const Ticks last = ZO_PlayerData::LastVisit();
    if (last == 0 || std::abs(ServerClock::Now() - last) < 300 * kTicksPerDay) return;
    ZO_PlayerData::missionData.dayOffset = 0;
    ZO_PlayerData::battleData.worldBossData.dayOffset = 0;
    ZO_PlayerData::battleData.tribeTowerData.week = 0;
    ZO_PlayerData::attendationData.lastMainAttendDay = 0;
    ZO_PlayerData::attendationData.lastsubAttendDay = 0;
}

void PayLastBreak() {
    const Ticks last = ZO_PlayerData::gamePlayData.gameSaveTime;
    if (last != 0) ZO_GamePlay::PayTimeAway(ServerClock::Since(last));
    ZO_PlayerData::SettleTimeAway();
    if (last != 0) return;
    ZO_PlayerData::StampSaveTime();
    ZO_PlayerData::Commit({.gamePlayData = true});
}

// Mystery eggs that the service has granted lie in the wallet; they are hatched out of the progress.
void TakeMysteryEggs() {
    const std::string eggs = GlobalStrings::KEY_MEM_CURRENCY;
    const double amount = ZO_PlayerData::GetWalletMoney(eggs);
    if (amount <= 0 || !ZO_PlayerData::CheckLoginTracket() || !ZO_PlayerData::SpendWalletMoney(eggs, amount)) return;
    ZO_CloudScript::UpdateWT(
        {}, {{.gamePlayData = true, .needUpdategGameSaveTime = false}, [=] { ZO_PlayerData::AddMoney(eggs, amount); }});
}

}  // namespace

void ZO_GamePlay::OnLoadGamePlay() {
    Staging::ResetAll();
    if (!firstEnter || !ZO_PlayerData::IsComplete()) return;  // who signs out meanwhile is on the way to the title
    firstEnter = false;
    ZO_PlayerData::CheckValidation();
    firstEntered.Raise();
    CheckMailData();
    ServerClock::NoteStart();
    ForgetLastYear();
    DayBook::TakeUpToday();
    CheckTitleDataDayCount();
    ZO_GameData::CheckLimitedGoods();  // or yesterday's meal and videos would hide today's
    CheckGift();
    ZO_PlayerData::UpdateLoginTracker(false);  // also sends what the last session could not
    RemoveExpiredMail();

    ZO_Coroutine::WaitTimeUnScale(PayLastBreak, 0);  // once the bonus for such times is known
    ZO_Coroutine::WaitTimeUnScale(CheckOfflineReward, 2);
    ZO_Coroutine::WaitTimeUnScale(
        [] {
            using enum GameplayEventType;
            for (const GameplayEventType notice :
                 {CheckNoticeGachaShop, CheckNoticeInventory, CheckNoticeEvent, CheckNoticeMail, CheckNoticeCollection})
                CanvasHub::RaiseGameplayEvent(notice);
            TakeMysteryEggs();
        },
        3);
}
