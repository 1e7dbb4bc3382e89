#pragma once
#include "records/saved/ZO_HunterData.h"
#include "services/BackendService.h"

// The two lists of the ranking screen: the story's last cleared stage, and the damage to the elite world boss.
enum class Ranking { Stage, WorldBoss };

std::string StatisticOf(Ranking ranking);
ZO_Deck::Type DeckOf(Ranking ranking);

// An entry of one of them, as it is shown. It is a copy: the caches reorder theirs with every answer.
struct RankedPlayer {
    Ranking ranking{};
    LeaderboardEntry entry;

    bool IsRanked() const;
    bool IsMe() const;
    int Rank() const { return entry.position + 1; }
    std::string RankText() const;
    std::string Name() const;
    std::string PointText() const;  // "Saltmere 537", or the damage

    // What the entry itself tells of the player's look, before any record is read.
    struct Profile {
        int costumeId = 0;  // 0: there is no profile
        std::vector<ZO_MonsterDeckData> team;
    };
    Profile GetProfile() const;
};
