#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GamePlay.h"
#include "modes/adventure/Adventure.h"
#include "modes/dungeon/Dungeon.h"
#include "modes/frame/ModeController.h"
#include "modes/tower/Tower.h"
#include "program/monkey/Invariant.h"
#include "records/tables/GameData.h"

namespace {

int StepsOfLadders() {
    int steps = Adventure::Progress() + Tower::Record().floor;
    for (const data_DungeonInfo& dungeon : Tables().dungeonInfoList) steps += Dungeon::ClearedLevel(dungeon);
    return steps;
}

const Invariant kModesProgressStays("a side mode's progress falls only with a new week", Invariant::Always, [] {
    static int steps = 0, floor = 0, week = 0;
    const bool isNewWeek = std::exchange(week, Tower::Record().week) != Tower::Record().week;
    const int lostFloors = std::exchange(floor, Tower::Record().floor);
    const int before = std::exchange(steps, StepsOfLadders()) - (isNewWeek ? lostFloors : 0);
    return Invariant::Unless(steps >= before, Format("{0} after {1}", steps, before));
});

const Invariant kRunsEndOnce("a run climbs one step at most", Invariant::Always, [] {
    static Ref<ModeController> scene;
    static int steps = 0, runs = 0;
    ModeController* now = World::FindComponent<ModeController>();
    const bool isSame = now && now == std::exchange(scene, now);
    const int climbed = StepsOfLadders() - std::exchange(steps, StepsOfLadders());
    if (!now) return std::string();
    const int ended = now->CountRuns() - (now->state() == ModeController::State::Fighting ? 1 : 0);
    const int newlyEnded = ended - std::exchange(runs, ended);
    return Invariant::Unless(!isSame || climbed <= newlyEnded, Format("{0} steps in {1} runs", climbed, newlyEnded));
});

const Invariant kDungeonTicketsBuy("every dungeon ticket that is gone was a run or a sweep", Invariant::Always, [] {
    static int tickets = 0, plays = 0, login = 0;
    const int played = ZO_PlayerData::missionData.GetMissionCount(int(data_MissionInfo::Type::DungeonPlayAll));
    const int gone = std::exchange(tickets, Dungeon::Tickets()) - Dungeon::Tickets();
    const int bought = played - std::exchange(plays, played);
    const bool isNewLogin = std::exchange(login, ZO_PlayerData::loginTracker) != ZO_PlayerData::loginTracker;
    return Invariant::Unless(isNewLogin || gone <= std::max(0, bought), Format("{0} tickets for {1}", gone, bought));
});

const Invariant kPaidRunsArrive("a paid run is fought", Invariant::AtRest, [] {
    return Invariant::Unless(!ZO_GamePlay::dungeonPlayData.isDue, "the dungeon's is still due");
});

const Invariant kTowerPartyFits("the tower's party is three different monsters at most", Invariant::Always, [] {
    const std::vector<int>& party = Tower::Record().mList;
    const bool fits = party.size() <= Tower::kPartySize && std::set(party.begin(), party.end()).size() == party.size();
    return Invariant::Unless(fits, ToJson(party));
});

}  // namespace
