#pragma once
#include <set>

#include "backend/RewardList.h"
#include "backend/Staging.h"
#include "records/Calendar.h"
#include "records/saved/ZO_MailBox.h"
#include "records/tables/Items.h"
#include "records/tables/Mails.h"

// What the mails that were read will pay.
struct MailJobs {
    std::vector<int> receiveMailList;  // their numbers
    Money money;
};

// Reading mails stages their rewards; UpdateData pays them and has the service remove the mails. No mail pays twice,
// whatever becomes of that request.
class ZO_MailController : public StagingOf<MailJobs> {
public:
    static Ticks EndOf(const ZO_MailData& mail) { return FromUnixMilliseconds(mail.date) + 7 * kTicksPerDay; }

    // None, one or two; an amount of the mail's own holds before that of its template.
    static RewardList RewardsOf(const ZO_MailData& mail);

    void Init();  // from the player's mailbox; mails of a type that the game doesn't know are left in there
    void Reset() override;
    const std::vector<ZO_MailData>& Unread() const { return mailBox; }

    // What was staged, an entry for each kind; none when the reading is refused.
    Granted DoReadMail(int seq);
    Granted ReadAll();
    // Pays what was staged, unless the login has ended or one of these mails has paid before.
    void UpdateData();

    // The service has been asked to remove these, and may not have heard it yet.
    void NoteRemoved(const std::vector<int>& seqs);
    // Each mailbox that comes from the service. Answers overtake each other, and an older one lacks the newest mails.
    void TakeMailBox(ZO_MailBox box);
    void ForgetPlayer();

    std::vector<data_MailInfo> newPresents;  // that have come since the player was last shown any

private:
    void DropPaidMails();
    void ReadMail(const ZO_MailData& mail, RewardList& shown);

    std::vector<ZO_MailData> mailBox;
    std::set<int> _paid;  // since this sign-in
};

namespace ZO_GamePlay {
extern ZO_MailController mailController;
}
