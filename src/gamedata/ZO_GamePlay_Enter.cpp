#include "backend/Staging.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "community/mail/ZO_MailController.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"

namespace {

void RemoveExpiredMail() {
    const int64_t today = ToUnixMilliseconds(ServerClock::Now());
    std::vector<int> expired;
    for (const ZO_MailData& mail : ZO_PlayerData::mailBox.mailList)
        if (mail.date + ZO_MailController::kKeptMilliseconds < today) expired.push_back(mail.seq);
    if (!expired.empty()) ZO_CloudScript::RemoveMail(expired);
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
    if (!std::exchange(firstEnter, false)) return;
    ZO_PlayerData::CheckValidation();
    firstEntered.Raise();
    CheckMailData();
    CheckTitleDataDayCount();
    ZO_GameData::CheckLimitedGoods();  // or yesterday's meal and videos would hide today's
    CheckGift();
    ZO_PlayerData::UpdateLoginTracker(false);  // also sends what the last session could not
    RemoveExpiredMail();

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
