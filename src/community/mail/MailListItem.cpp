/*
 * Fills one mail's cell with its title, its rewards as pictures and words, and its last day. A
 * mail whose type has no row in the table leaves the cell as it was.
 */
#include "community/mail/MailListItem.h"

#include "community/mail/ZO_MailController.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "gamedata/ServerClock.h"
#include "records/tables/Mails.h"

void MailListItem::UpdateData(const ZO_MailData& mail) {
    const data_MailInfo* row = data_MailInfo::Find(data_MailInfo::Type(mail.type));
    if (!row) return;
    // The mail's own title is used if the texts have it, otherwise its template's.
    _textTitle->text = Localisation::Translate(Localisation::Has(mail.alias) ? mail.alias : row->mailAlias);

    const RewardList rewards = ZO_MailController::RewardsOf(mail);
    _rewards->Show(rewards);
    _textRewards->text.clear();
    for (const data_RewardInfo& reward : rewards) {
        if (!_textRewards->text.empty()) _textRewards->text += "  ·  ";
        _textRewards->text += Localisation::Translate("Notice/str_PresentGetItem", RewardCell::NameOf(reward),
                                                      Number(reward.amount, "N0"));
    }

    // For a mail that ended yesterday, today is shown.
    const Calendar end(
        std::max(ZO_MailController::EndOf(mail), ServerClock::Now()));  // whoever was away still reads it
    _textExpiry->text = Localisation::Translate("Mail/str_DeleteTime", Wording::Date(end));
}
