/*
 * Pays the places of one ended board by mail and remembers in the redeemed table, under the
 * board's name, which grade each account was paid for. Pay consults that note through FindPaid to
 * tell a first mail from a supplement, and Close removes the notes once no more places will come.
 */
#include "services/backend/WorldBossRewards.h"

#include "records/saved/ZO_MailBox.h"
#include "records/tables/GameData.h"

std::optional<int> WorldBossRewards::FindPaid(int64_t account) {
    auto found = _server.db.Ask("SELECT grade FROM redeemed WHERE account = ? AND code = ?", account, _board);
    return found.Next() ? std::optional(int(found.Int(0))) : std::nullopt;
}

void WorldBossRewards::Pay(const Statistics::Place& place) {
    using Type = data_MailInfo::Type;
    if (!_pays || place.value <= 0) return;
    // Places count from 0, ranks from 1: place 0 looks up rank 1.
    const auto* grade = data_WorldBossRankerRewardInfo::FindByRank(place.place + 1);
    // An account number without a row counts as a resident too.
    const auto isResident = [&] {
        return !_server.db.Ask("SELECT 1 FROM account WHERE number = ? AND resident_stage IS NULL", place.account)
                    .Next();
    };
    if (!grade || isResident()) return;
    const std::optional<int> paid = FindPaid(place.account);
    // A lower state is a better grade: after 2 was paid, 3 or 2 brings nothing, 1 goes on.
    if (paid && *paid <= int(grade->state)) return;
    _server.db.Run(
        "INSERT INTO redeemed (account, code, time, grade) VALUES (?, ?, ?, ?) "
        "ON CONFLICT DO UPDATE SET grade = excluded.grade",
        place.account, _board, _server.settings.utc(), int64_t(grade->state));
    // One damaged mailbox must not keep the others from theirs. A full one takes what was earned.
    ZO_MailBox mailBox;
    const std::string text = _server.sections.ReadText(place.account, "MailBox");
    if (!text.empty() && !FromJson(text, mailBox)) return;
    // The state is added to the first type, so each kind's mail types must follow one another in
    // the order of the grades.
    const Type best = _board.starts_with("world_boss_elite") ? Type::Wb_Grade1_Elite : Type::Wb_Grade1_Normal;
    const auto typeOf = [best](int state) { return Type(int(best) + state); };
    ZO_MailData mail{.seq = ++mailBox.lastSeq,
                     .type = int(typeOf(int(grade->state))),
                     .date = ToUnixMilliseconds(_server.settings.utc())};
    // If the better grade is worth 100 and the paid one 60, this mail brings 40.
    if (paid) {
        const data_MailInfo &whole = *data_MailInfo::Find(Type(mail.type)), &part = *data_MailInfo::Find(typeOf(*paid));
        mail.arg1 = int(whole.amount - part.amount);
        mail.arg2 = int(whole.amount2 - part.amount2);
    }
    mailBox.mailList.push_back(mail);
    _server.sections.Write(place.account, "MailBox", mailBox);
}

void WorldBossRewards::Close() {
    // Must follow the last Pay: without the notes a place would be paid in full again.
    if (_pays) _server.db.Run("DELETE FROM redeemed WHERE code = ?", _board);
}
