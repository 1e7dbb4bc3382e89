/*
 * Turns a raw leaderboard entry into what the ranking screens write. The ranking decides which
 * statistic is read, which deck belongs to it and what the entry's value means. Nothing here calls
 * the service: the texts come from the entry, and the player's own look from the local data.
 */
#include "community/ranking/RankedPlayer.h"

#include <sstream>

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/WorldBossDamageCalculator.h"

std::string StatisticOf(Ranking ranking) {
    return ranking == Ranking::Stage ? ZO_PlayerData::GetStatisticsKey_Stage()
                                     : ZO_PlayerData::GetStatisticsKey_WorldBoss_Elite();
}

ZO_Deck::Type DeckOf(Ranking ranking) {
    return ranking == Ranking::Stage ? ZO_Deck::Type::MainStory1 : ZO_Deck::Type::WorldBoss1;
}

bool RankedPlayer::IsRanked() const {
    // Positions count from 0, so 0 is the first place and Rank() makes it 1. A negative position
    // or the default rank means no place.
    return entry.position >= 0 && entry.position != ZO_Constants::LEADERBOARD_DEFAULT_RANK;
}

bool RankedPlayer::IsMe() const { return entry.playerId == ZO_PlayerData::playerId; }

std::string RankedPlayer::RankText() const {
    return Localisation::Translate("Popup/str_Position", Number(Rank(), "N0"));
}

std::string RankedPlayer::Name() const {
    return entry.displayName.empty() ? Localisation::Translate("Popup/str_NullName") : entry.displayName;
}

std::string RankedPlayer::PointText() const {
    // The world boss's statistic is not the damage itself and has to be converted before it is
    // shortened.
    if (ranking == Ranking::WorldBoss)
        return Wording::Pair(Localisation::Translate("Label/str_Damage"),
                             ZO_Utils::WithSmallRest(ZO_Utils::ShortNotation8Digits(
                                 WorldBossDamageCalculator::StaticsToDamage(entry.value))));
    // The stage statistic is one above the number that StageName takes: a value of 537 asks for
    // 536.
    return ZO_GamePlay::StageName(entry.value - 1);
}

// "costume,monster,monster,…". The service's copy of the player's own may be some minutes old.
RankedPlayer::Profile RankedPlayer::GetProfile() const {
    Profile profile;
    std::istringstream parts(IsMe() ? ZO_PlayerData::MakeAvataUrl() : entry.avatarUrl);
    std::string part;
    const auto number = [&] {
        // Text that does not begin with a number gives 0.
        int id = 0;
        std::istringstream(part) >> id;
        return id;
    };
    // "7,12,30" gives costume 7 and a team of 12 and 30. An empty text leaves costume 0 and no
    // team. The level stays 0, as the text has none, so the plates don't write one.
    if (std::getline(parts, part, ',')) profile.costumeId = number();
    while (std::getline(parts, part, ',')) profile.team.push_back({.id = number(), .level = 0});
    return profile;
}
