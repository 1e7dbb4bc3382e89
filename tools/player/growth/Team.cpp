#include "tools/player/growth/Team.h"

#include <set>

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/decks/PopupDeckSetting.h"
#include "tools/player/Habit.h"
#include "tools/player/OpenScreen.h"
#include "tools/player/Player.h"

namespace {

bool IsGuardian(int id) { return data_MonsterInfo::Find(id)->teamRole == data_MonsterInfo::TeamRole::MainTanker; }

double WorthOf(const ZO_MonsterData& monster) {
    const ZO_MonsterLevelData strength =
        ZO_GamePlay::GetLevelDataHunterMonster(monster.id, data_MonsterInfo::Find(monster.id)->rating, &monster);
    return IsGuardian(monster.id) ? strength.hpPoint : strength.attackPoint;
}

// Every region has enemies of one tribe, so a second fighter of a tribe has to be much better than one of another.
std::vector<int> BestTeamOf(std::vector<ZO_MonsterData> monsters) {
    constexpr double kSameTribe = 0.5;
    std::vector<int> team;
    std::set<data_MonsterInfo::TribeType> tribes;
    for (const bool wantsGuardian : {false, false, true}) {
        const auto valueOf = [&](const ZO_MonsterData& monster) {
            if (IsGuardian(monster.id) != wantsGuardian || std::ranges::count(team, monster.id)) return 0.0;
            return WorthOf(monster) * (tribes.contains(data_MonsterInfo::Find(monster.id)->tribe) ? kSameTribe : 1);
        };
        const ZO_MonsterData& best = *std::ranges::max_element(monsters, {}, valueOf);
        if (valueOf(best) == 0) continue;
        team.push_back(best.id);
        tribes.insert(data_MonsterInfo::Find(best.id)->tribe);
    }
    std::ranges::sort(team);
    return team;
}

const Habit kPicksTeam("team", Habit::Grow, 0, [](Player& player) {
    using Kind = ZO_Deck::Type;
    const std::vector<int> team = Team::Strongest();
    for (const Kind kind : {Kind::Raid1, Kind::WorldBoss1, Kind::Adventure1, Kind::PVP1, Kind::MainStory1}) {
        if (ZO_PlayerData::hunterData.deckContainer.GetDecK(kind).botList == team) continue;
        OpenScreen<PopupDeckSetting> screen(player, GameplayEventType::OpenDeckSetting, int(kind));
        screen.Call("OnClickReset");
        for (const int id : team) screen.Call("OnSelectMonster", id);
        screen.Call("OnClickConfirm");
    }
});

}  // namespace

std::vector<int> Team::Strongest() { return BestTeamOf(ZO_PlayerData::monsterInventory.monsters); }

std::vector<int> Team::Promising() {
    std::vector<ZO_MonsterData> monsters = ZO_PlayerData::monsterInventory.monsters;
    const int highest = std::ranges::max(monsters, {}, &ZO_MonsterData::level).level;
    for (ZO_MonsterData& monster : monsters)
        if (data_MonsterInfo::Find(monster.id)->rating !=
            data_MonsterInfo::Rating::U)  // stones alone don't raise those
            monster.level = highest;
    return BestTeamOf(monsters);
}
