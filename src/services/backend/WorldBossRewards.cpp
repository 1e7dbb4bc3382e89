#include "services/backend/WorldBossRewards.h"

#include "records/saved/ZO_MailBox.h"
#include "records/tables/GameData.h"

void WorldBossRewards::Pay(const Statistics::Place& place) {
    using Type = data_MailInfo::Type;
    if (!_pays || place.value <= 0) return;
    const auto* grade = data_WorldBossRankerRewardInfo::FindByRank(place.place + 1);
    const auto isResident = [&] {
        return !_server.db.Ask("SELECT 1 FROM account WHERE number = ? AND resident_stage IS NULL", place.account)
                    .Next();
    };
    if (!grade || isResident()) return;
    if (!_server.db.Run("INSERT OR IGNORE INTO redeemed (account, code, time) VALUES (?, ?, ?)", place.account, _board,
                        _server.settings.utc()))
        return;
    // One damaged mailbox must not keep the others from theirs. A full one takes what was earned.
    ZO_MailBox mailBox;
    const std::string text = _server.sections.ReadText(place.account, "MailBox");
    if (!text.empty() && !FromJson(text, mailBox)) return;
    const Type best = _board.starts_with("world_boss_elite") ? Type::Wb_Grade1_Elite : Type::Wb_Grade1_Normal;
    mailBox.mailList.push_back({.seq = ++mailBox.lastSeq,
                                .type = int(best) + int(grade->state),
                                .date = ToUnixMilliseconds(_server.settings.utc())});
    _server.sections.Write(place.account, "MailBox", mailBox);
}

void WorldBossRewards::Close() {
    if (_pays) _server.db.Run("DELETE FROM redeemed WHERE code = ?", _board);
}
