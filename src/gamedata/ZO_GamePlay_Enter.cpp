#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/ZO_Coroutine.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "settings/consent/PushMessageMgr.h"
#include "ui/CanvasController.h"

namespace {

void RemoveExpiredMail() {
    constexpr int64_t kWeek = 7 * 24 * 60 * 60 * int64_t(1000);
    const int64_t today = ToUnixMilliseconds(ServerClock::Now());
    std::vector<int> expired;
    for (const ZO_MailData& mail : ZO_PlayerData::mailBox.mailList)
        if (mail.date + kWeek < today) expired.push_back(mail.seq);
    if (!expired.empty()) ZO_CloudScript::RemoveMail(expired);
}

// Monster essence that the service has granted waits in the wallet; it is spent out of the progress. It is added there once it
// has left the wallet for sure.
void TakeGrantedEssence() {
    constexpr const char* kEssence = GlobalStrings::KEY_MEM_CURRENCY;
    const double amount = ZO_PlayerData::GetWalletMoney(kEssence);
    if (!ZO_PlayerData::CheckLoginTracket() || amount <= 0) return;
    ZO_PlayerData::SpendWalletMoney(kEssence, amount);
    ZO_CloudScript::UpdateWT([=](bool success) {
        if (!success) return ZO_PlayerData::AddWalletMoney(kEssence, amount);
        ZO_PlayerData::AddMoney(kEssence, amount);
        ZO_PlayerData::KeepOnDevice({.gamePlayData = true});
        ZO_GamePlay::reservePacket.gamePlayData = true;
        ZO_GamePlay::reservePacket.needUpdategGameSaveTime = false;
        ZO_PlayerData::UpdatePlayerData();
    });
}

}  // namespace

void ZO_GamePlay::OnLoadGamePlay() {
    if (!std::exchange(firstEnter, false)) return;
    // What follows may save the progress, and with it the time until which it is counted.
    const Ticks left = ZO_PlayerData::gamePlayData.gameSaveTime;
    ZO_PlayerData::CheckValidation();
    GameController::Instance().OnFirstEnter();
    CheckMailData();
    CheckTitleDataDayCount();
    CheckGift();
    RemoveExpiredMail();

    ZO_Coroutine::WaitTimeUnScale([left] { CheckOfflineReward(left); }, 2);
    ZO_Coroutine::WaitTimeUnScale([] {
        using enum GameplayEventType;
        for (const GameplayEventType notice : {CheckNoticeGachaShop, CheckNoticeInventory, CheckNoticeEvent, CheckNoticeMail, CheckNoticeCollection})
            CanvasController::RaiseGameplayEvent(notice);
        TakeGrantedEssence();
    }, 3);
}
