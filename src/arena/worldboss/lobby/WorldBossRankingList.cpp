#include "arena/worldboss/lobby/WorldBossRankingList.h"

#include "arena/worldboss/WorldBossGrade.h"
#include "backend/ZO_PlayerData.h"
#include "community/ranking/PopupStagePlayerInfo.h"
#include "community/ranking/RankedPlayer.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GameData.h"
#include "records/WorldBossDamageCalculator.h"

static std::string BossRankerPoints(const LeaderboardEntry& entry) {
    return ZO_Utils::WithSmallRest(
        ZO_Utils::ShortNotation8Digits(WorldBossDamageCalculator::StaticsToDamage(entry.value)));
}

void WorldBossRankingListItem::UpdateData(const LeaderboardEntry& entry) {
    const RankedPlayer player{Ranking::WorldBoss, entry};
    const int rank = player.Rank();
    _mine->SetActive(player.IsMe());
    _medal->sprite = WorldBossGrade::MedalOf(rank);
    _textRank->text = player.RankText();
    _textName->text = player.Name();
    _textPoint->text = BossRankerPoints(entry);
    _textTitle->text = WorldBossGrade::TitleOf(rank);
}

void WorldBossRankingList::OnWake() {
    CellList::OnWake();
    chosen.Add(this, &WorldBossRankingList::OnClickDetailInfo);
}

void WorldBossRankingList::Build(const std::string& key) {
    _entries = ZO_GameData::GetLeaderBoard(key);
    Show<WorldBossRankingListItem>(_entries.size(),
                                   [this](auto& item, int index) { item.UpdateData(_entries[index]); });
}

void WorldBossRankingList::OnClickDetailInfo(int index) {
    const LeaderboardEntry entry = _entries[index];
    if (entry.playerId.empty() || entry.playerId == ZO_PlayerData::playerId) return;
    const auto hasArrived = [id = entry.playerId] { return ZO_GameData::GetLocalLBStageData(id) != nullptr; };
    if (hasArrived()) return OnShowWBPlayerData(entry);
    _wait.Begin(*this, hasArrived, [entry] { OnShowWBPlayerData(entry); });
    ZO_GameData::GetLBStageData(entry.playerId, [](const ZO_HunterData*) {});
}

void WorldBossRankingList::OnShowWBPlayerData(const LeaderboardEntry& entry) {
    PopupStagePlayerInfo::Open({.hunterData = *ZO_GameData::GetLocalLBStageData(entry.playerId),
                                .deckType = ZO_Deck::Type::WorldBoss1,
                                .rank = entry.position + 1,
                                .strPoint = BossRankerPoints(entry),
                                .name = RankedPlayer{.entry = entry}.Name()});
}
