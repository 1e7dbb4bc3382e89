/*
 * Chooses teams of up to three monsters against a tribe of enemies and sets them on the decks
 * through the deck screen. Strongest takes the inventory as it is and Promising a copy with levels
 * evened out; BestTeamOf then fills the seats by WorthOf. The habit does this for several modes
 * and changes the story's team where a region's border is crossed. The inventory must hold at
 * least one monster.
 */
#include "tools/player/growth/Team.h"

#include <set>

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"
#include "modes/adventure/Adventure.h"
#include "monster/decks/PopupDeckSetting.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/OpenScreen.h"
#include "tools/player/Player.h"

namespace {

using Tribe = Team::Tribe;

bool IsGuardian(int id) { return data_MonsterInfo::Find(id)->teamRole == data_MonsterInfo::TeamRole::MainTanker; }

// A guardian has to stand what these enemies deal, and the others have to hurt them. Who shoots lives longer.
double WorthOf(const ZO_MonsterData& monster, Tribe enemies) {
    constexpr double kWorthOfDistance = 1.4;
    const data_MonsterInfo& row = *data_MonsterInfo::Find(monster.id);
    const ZO_MonsterLevelData strength = ZO_GamePlay::GetLevelDataHunterMonster(monster.id, row.rating, &monster);
    // Health is divided by the enemies' advantage and attack multiplied by the monster's own. A
    // guardian with 3000 health against a bonus of 1.5 is worth 2000; a RangeDealer with 100
    // attack and a bonus of 1 is worth 140. The two scales are never compared, as BestTeamOf fills
    // a seat from one role at a time.
    return IsGuardian(monster.id)
               ? strength.hpPoint / ZO_Constants::GetAdvantageBonus(enemies, row.tribe, 0)
               : strength.attackPoint * ZO_Constants::GetAdvantageBonus(row.tribe, enemies, 0) *
                     (row.teamRole == data_MonsterInfo::TeamRole::RangeDealer ? kWorthOfDistance : 1);
}

std::vector<int> BestTeamOf(const std::vector<ZO_MonsterData>& monsters, Tribe enemies) {
    constexpr double kSameTribe = 0.5;  // against all, a second fighter of a tribe has to be much better
    std::vector<int> team;
    std::set<Tribe> tribes;
    // Two who deal damage, then the guardian. A worth of 0 marks whoever has the wrong role or a
    // seat already, and a seat for which nobody else is left stays empty.
    for (const bool wantsGuardian : {false, false, true}) {
        const auto valueOf = [&](const ZO_MonsterData& monster) {
            if (IsGuardian(monster.id) != wantsGuardian || std::ranges::count(team, monster.id)) return 0.0;
            const bool isSecond = tribes.contains(data_MonsterInfo::Find(monster.id)->tribe);
            // Against Tribe::None, a second fighter worth 1000 from a tribe already in the team
            // counts 500 and loses to one worth 600 from a new tribe. Against a single tribe
            // nothing is taken off.
            return WorthOf(monster, enemies) * (isSecond && enemies == Tribe::None ? kSameTribe : 1);
        };
        const ZO_MonsterData& best = *std::ranges::max_element(monsters, {}, valueOf);
        if (valueOf(best) == 0) continue;
        team.push_back(best.id);
        tribes.insert(data_MonsterInfo::Find(best.id)->tribe);
    }
    // Sorted by id, so that the same members make the same list whoever was chosen first. Pick
    // compares lists in order and leaves the screen shut when they are equal.
    std::ranges::sort(team);
    return team;
}

void Pick(Player& player, ZO_Deck::Type kind, const std::vector<int>& team) {
    if (ZO_PlayerData::hunterData.deckContainer.GetDecK(kind).botList == team) return;
    OpenScreen<PopupDeckSetting> screen(player, GameplayEventType::OpenDeckSetting, int(kind));
    screen.Call("OnClickReset");
    for (const int id : team) screen.Call("OnSelectMonster", id);
    screen.Call("OnClickConfirm");
}

// The player has a team for each region, as the tips after a defeat advise.
const Habit kPicksTeam("team", Habit::Grow, 0, [](Player& player) {
    using Kind = ZO_Deck::Type;
    for (const Kind kind : {Kind::Raid1, Kind::WorldBoss1, Kind::PVP1}) Pick(player, kind, Team::Strongest());
    if (const data_AdventureLandInfo* region = Adventure::RegionOf(Adventure::Progress()))
        Pick(player, Kind::Adventure1, Team::Strongest(region->tribe));
    Team::MeetEnemiesOf(player, ZO_GamePlay::curStageId());

    // Where a region begins, each side of the border needs its own team.
    const int next = player.Stage();
    // The tribe of the stage being fought already has its team. Nothing more is needed unless the
    // player's next stage brings another tribe.
    if (ZO_GamePlay::TribeOfEnemies(next) == ZO_GamePlay::TribeOfEnemies(ZO_GamePlay::curStageId())) return;
    player.GoOn();
    const auto isAcross = [&] {
        return ZO_GamePlay::TribeOfEnemies(ZO_GamePlay::curStageId()) == ZO_GamePlay::TribeOfEnemies(next);
    };
    // The team for the far side is set once the stage being fought has that side's tribe. If two
    // minutes pass without it, the present team stays.
    if (player.Await(isAcross, 2 * kMinute)) Team::MeetEnemiesOf(player, next);
});

}  // namespace

void Team::MeetEnemiesOf(Player& player, int stage) {
    Pick(player, ZO_Deck::Type::MainStory1, Strongest(ZO_GamePlay::TribeOfEnemies(stage)));
}

const std::vector<int>& Team::InStory() {
    return ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList;
}

std::vector<int> Team::Strongest(Tribe enemies) {
    return BestTeamOf(ZO_PlayerData::monsterInventory.monsters, enemies);
}

std::vector<int> Team::Promising(Tribe enemies) {
    // A copy, so that the supposed levels don't reach the player's own monsters. With levels 40
    // and 12 and a U at 10, they are compared at 40, 40 and 10.
    std::vector<ZO_MonsterData> monsters = ZO_PlayerData::monsterInventory.monsters;
    const int highest = std::ranges::max(monsters, {}, &ZO_MonsterData::level).level;
    for (ZO_MonsterData& monster : monsters)
        if (data_MonsterInfo::Find(monster.id)->rating !=
            data_MonsterInfo::Rating::U)  // stones alone don't raise those
            monster.level = highest;
    return BestTeamOf(monsters, enemies);
}
