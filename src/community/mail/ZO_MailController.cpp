/*
 * Takes mails from unread to paid in two steps. Init copies the player's mails of known types into
 * mailBox; reading moves them from there into jobInfo, and UpdateData pays that sum and asks for
 * the mails' removal. The numbers given to NoteRemoved stay in _paid until ForgetPlayer, and they
 * are kept out of the player's mailbox even when a later answer still lists them.
 */
#include "community/mail/ZO_MailController.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/Json.h"
#include "engine/data/Preferences.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/GlobalStrings.h"

ZO_MailController ZO_GamePlay::mailController;

RewardList ZO_MailController::RewardsOf(const ZO_MailData& mail) {
    const data_MailInfo* row = data_MailInfo::Find(data_MailInfo::Type(mail.type));
    if (!row) return {};
    RewardList rewards{{row->rewardType, 0, float(mail.arg1 ? mail.arg1 : row->amount)},
                       {row->rewardType2, 0, float(mail.arg2 ? mail.arg2 : row->amount2)}};
    // An unused second reward and kinds without a row in the item table are left out.
    std::erase_if(rewards, [](const data_RewardInfo& reward) {
        return reward.rewardType == ItemType::None || !data_ItemType::Find(reward.rewardType);
    });
    return rewards;
}

void ZO_MailController::Init() {
    Reset();
    for (const ZO_MailData& mail : ZO_PlayerData::mailBox.mailList)
        if (GlobalStrings::mailTypes.contains(mail.type) && data_MailInfo::Find(data_MailInfo::Type(mail.type)))
            mailBox.push_back(mail);
}

void ZO_MailController::Reset() {
    StagingOf::Reset();
    mailBox.clear();
}

Granted ZO_MailController::DoReadMail(int seq) {
    const auto mail = std::ranges::find(mailBox, seq, &ZO_MailData::seq);
    if (!ZO_PlayerData::CheckLoginTracket() || mail == mailBox.end()) return std::nullopt;
    RewardList shown;
    // The mail is read before it is erased, because the iterator points into mailBox.
    ReadMail(*mail, shown);
    mailBox.erase(mail);
    return shown;
}

Granted ZO_MailController::ReadAll() {
    if (!ZO_PlayerData::CheckLoginTracket() || mailBox.empty()) return std::nullopt;
    RewardList shown;
    // The exchange empties the unread list at once, and the loop runs over the mails taken out of
    // it.
    for (const ZO_MailData& mail : std::exchange(mailBox, {})) ReadMail(mail, shown);
    return shown;
}

void ZO_MailController::ReadMail(const ZO_MailData& mail, RewardList& shown) {
    jobInfo.receiveMailList.push_back(mail.seq);
    // The row is used without a test because Init lets in only mails whose type has one.
    const data_MailInfo& row = *data_MailInfo::Find(data_MailInfo::Type(mail.type));
    // From the whole numbers: a float, which is enough to show them, would round a large gift.
    jobInfo.money[row.rewardType] += mail.arg1 ? mail.arg1 : row.amount;
    jobInfo.money[row.rewardType2] += mail.arg2 ? mail.arg2 : row.amount2;
    // A mail with a single reward has None as its second kind, and the line above has made an
    // entry for it.
    jobInfo.money.erase(ItemType::None);
    for (const data_RewardInfo& reward : RewardsOf(mail)) AddReward(shown, reward);
}

void ZO_MailController::UpdateData() {
    // The jobs are taken out before the tests, so a second call finds nothing to pay, and a
    // refused batch is dropped rather than kept for later.
    const MailJobs jobs = std::exchange(jobInfo, {});
    if (jobs.receiveMailList.empty() || !ZO_PlayerData::CanEarn()) return;
    if (std::ranges::any_of(jobs.receiveMailList, [this](int seq) { return _paid.contains(seq); })) return;

    // Removal is asked for only after the rewards are in the purse and the commit has been made.
    Purse::Pay(jobs.money);
    ZO_PlayerData::Commit({.gamePlayData = true});
    ZO_CloudScript::RemoveMail(jobs.receiveMailList);
    ZO_Coroutine::WaitTime([] { ZO_Events::WalletChange("mail"); }, 2);
}

void ZO_MailController::NoteRemoved(const std::vector<int>& seqs) {
    _paid.insert(seqs.begin(), seqs.end());
    DropPaidMails();
}

void ZO_MailController::TakeMailBox(ZO_MailBox box) {
    // With 12 as the last number held, an answer that ends at 11 is passed over; one that ends at
    // 12 replaces the box. Paid mails are dropped afterwards, because the new box may still list
    // them.
    if (box.lastSeq >= ZO_PlayerData::mailBox.lastSeq) ZO_PlayerData::mailBox = std::move(box);
    DropPaidMails();
}

void ZO_MailController::DropPaidMails() {
    std::erase_if(ZO_PlayerData::mailBox.mailList,
                  [this](const ZO_MailData& mail) { return _paid.contains(mail.seq); });
}

void ZO_MailController::ForgetPlayer() {
    _paid.clear();
    newPresents.clear();
}
