/*
 * Stages purchases of soul buffs and gives them together. DoPurchaseBuff decides the price, then
 * notes the diamonds, the count for each buff and the time of a video in jobInfo; the questions
 * about price and remaining time count what is staged there as if it were given. Commit turns the
 * jobs into real buffs and play records, or puts the records back when it is refused, and then
 * clears the staging. Init must run before a new round of purchases.
 */
#include "monster/blessings/ZO_BuffPurchaseController.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "records/tables/GameData.h"
#include "settings/SystemOption.h"

ZO_BuffPurchaseController ZO_GamePlay::buffPurchaseController;

namespace {

// The flag that says that a blessing has been had for free; none for a buff that is not for sale.
std::optional<ZO_PlayRecord> FreeBlessingRecord(PassiveType passive) {
    // The record is the passive's distance from the first one for sale: Soul_Mirrowel_AttackPower
    // gives 0, the next passive 1. The play records must therefore begin with these passives in
    // the same order.
    if (passive < PassiveType::Soul_Mirrowel_AttackPower || passive > PassiveType::Soul_Mirrowel_Gold) return {};
    return ZO_PlayRecord(int(passive) - int(PassiveType::Soul_Mirrowel_AttackPower));
}

}  // namespace

double ZO_BuffPurchaseController::GetBuffprice() { return Tables().constData.buffPrice; }

int ZO_BuffPurchaseController::StagedCount(int buffId) const {
    const JobItem* job = FindFirst(jobInfo.jobList, &JobItem::itemId, buffId);
    return job ? job->count : 0;
}

// A staged blessing counts as well as a recorded one, because the record is only set in Commit.
// Without that, a second one of the same kind in one visit would be free too.
bool ZO_BuffPurchaseController::CheckPurchaseDia(PassiveType passive) const {
    const auto record = FreeBlessingRecord(passive);
    const data_SoulBuffInfo* row = data_SoulBuffInfo::FindByType(passive);
    return record && row && (ZO_PlayerData::gamePlayData.CheckPlayRecord(*record) || StagedCount(row->id) > 0);
}

bool ZO_BuffPurchaseController::HasEndless() {
    const data_SoulBuffInfo* endless = data_SoulBuffInfo::FindByType(PassiveType::Soul_Mirrowel_Infinity);
    return endless && ZO_PlayerData::hunterData.buffData.IsBuff(endless->id);
}

// One running buff that is for sale settles it as false. A player who has never had any gets false
// as well, since nothing can be over then.
bool ZO_BuffPurchaseController::AreAllOver() {
    bool hasHadAny = false;
    for (const data_SoulBuffInfo& row : Tables().soulBuffInfoList) {
        const auto record = FreeBlessingRecord(row.passive);
        if (!record) continue;
        if (ZO_PlayerData::hunterData.buffData.IsBuff(row.id)) return false;
        hasHadAny |= ZO_PlayerData::gamePlayData.CheckPlayRecord(*record);
    }
    return hasHadAny && !HasEndless();
}

bool ZO_BuffPurchaseController::IsAnyFree() const {
    return !HasEndless() && std::ranges::any_of(Tables().soulBuffInfoList, [this](const data_SoulBuffInfo& row) {
        return FreeBlessingRecord(row.passive) && !CheckPurchaseDia(row.passive);
    });
}

float ZO_BuffPurchaseController::RemainTime(int buffId) const {
    const ZO_Buff* buff = ZO_PlayerData::hunterData.buffData.GetBuff(buffId);
    const float left = buff ? std::max(0.f, buff->expireTime - buff->useTime) : 0;
    // With 100 seconds left, a buffTime of 600 and two staged, this gives 1300.
    return left + float(Tables().constData.buffTime) * float(StagedCount(buffId));
}

// A staged video is newer than the saved time, which is written only once Commit has succeeded.
Ticks ZO_BuffPurchaseController::VideoTime(const data_SoulBuffInfo& buff) const {
    const auto staged = jobInfo.videos.find(buff.id);
    return staged == jobInfo.videos.end() ? SystemOption::GetSaveTime(std::string(NameOf(buff.passive)))
                                          : staged->second;
}

bool ZO_BuffPurchaseController::DoPurchaseBuff(int buffId, PaidBy paidBy) {
    const data_SoulBuffInfo* row = data_SoulBuffInfo::Find(buffId);
    // The line may have died during the video, which was watched all the same.
    const bool canHave = paidBy == PaidBy::Video ? ZO_PlayerData::CanEarn() : ZO_PlayerData::CheckLoginTracket();
    if (!canHave || HasEndless() || !row || !FreeBlessingRecord(row->passive)) return false;
    // A video costs no diamonds, nor does the first blessing of a kind, even when asked for with
    // diamonds. With none recorded or staged the price is 0; the next call finds a staged count of
    // 1 and takes the full price.
    const double price = paidBy == PaidBy::Diamonds && CheckPurchaseDia(row->passive) ? GetBuffprice() : 0;
    if (price > 0 && !CanPay(ItemType::Diamond, price)) return false;
    jobInfo.money[ItemType::Diamond] -= price;
    // Several purchases of one buff share a job, whose count RemainTime multiplies by the time of
    // one.
    ++JobFor(jobInfo.jobList, buffId).count;
    if (paidBy == PaidBy::Video) jobInfo.videos[buffId] = ServerClock::Now();
    return true;
}

void ZO_BuffPurchaseController::SetPlayRecord(PassiveType passive) {
    if (const auto record = FreeBlessingRecord(passive)) ZO_PlayerData::gamePlayData.SetPlayRecord(*record);
}

void ZO_BuffPurchaseController::Commit() {
    if (jobInfo.jobList.empty()) return;
    // The flags go out with the commit's upload, so they are set before it and taken back when it refuses.
    std::vector<int>& flags = ZO_PlayerData::gamePlayData.playRecord;
    const std::vector<int> before = flags;
    // Each job uses up the free blessing of its kind, also one that a video paid for. The row is
    // there, because DoPurchaseBuff stages no id without one.
    for (const JobItem& job : jobInfo.jobList) SetPlayRecord(data_SoulBuffInfo::Find(job.itemId)->passive);
    const std::map<int, Ticks> videos = jobInfo.videos;
    // The second argument is true only if a flag has changed, so buying a kind that was had before
    // passes false.
    const bool isGiven = ZO_PlayerData::ConfirmPurchaseSoulBuff(jobInfo, flags != before);
    if (!isGiven) flags = before;
    if (isGiven && !videos.empty()) {
        ZO_PlayerData::SaveLocalData();  // first the blessing: a kill must not leave only the wait for the next video
        for (const auto& [buffId, time] : videos)
            SystemOption::SaveTime(std::string(NameOf(data_SoulBuffInfo::Find(buffId)->passive)), time);
    }
    // Given or refused, the staging starts over, so a refused purchase has to be made again.
    Reset();
    if (isGiven) {
        TutorialHub::RaiseGameplayEvent(GameplayEventType::ActiveSoulBuff);
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::ActiveSoulBuff);
    }
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
}
