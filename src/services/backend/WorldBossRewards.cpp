#include "services/backend/WorldBossRewards.h"

#include "records/saved/ZO_MailBox.h"
#include "records/tables/GameData.h"

static std::optional<int64_t> FindRealPlayer(Database& db, const std::string& playerId) {
    auto found = db.Ask("SELECT number FROM account WHERE id = ? AND resident_stage IS NULL", playerId);
    return found.Next() ? std::optional(found.Int(0)) : std::nullopt;
}

void MailWorldBossRewards(BackendServer& server, const std::string& boardName, Statistics::Board ended) {
    using Mail = data_MailInfo::Type;
    const Mail best = boardName.starts_with("world_boss_elite") ? Mail::Wb_Grade1_Elite : Mail::Wb_Grade1_Normal;
    for (const LeaderboardEntry& entry : server.statistics.Top(ended, 0, INT32_MAX)) {
        const auto* grade = data_WorldBossRankerRewardInfo::FindByRank(entry.position + 1);
        const auto account = grade && entry.value > 0 ? FindRealPlayer(server.db, entry.playerId) : std::nullopt;
        if (!account) continue;
        // One damaged mailbox must not keep the new day from everybody. A full one takes what was earned.
        ZO_MailBox mailBox;
        const std::string text = server.sections.ReadText(*account, "MailBox");
        if (!text.empty() && !FromJson(text, mailBox)) continue;
        mailBox.mailList.push_back({.seq = ++mailBox.lastSeq,
                                    .type = int(best) + int(grade->state),
                                    .date = ToUnixMilliseconds(server.settings.utc())});
        server.sections.Write(*account, "MailBox", mailBox);
    }
}
