/*
 * Checks, while a duel's scene is on, that the player has points left and that the opponent bears
 * another name.
 */
#include "arena/duel/Duel.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/SceneController.h"
#include "gamedata/ZO_GamePlay.h"
#include "program/monkey/Invariant.h"

namespace {

const Invariant kNoDuelWithoutPoints("nobody duels without points, or against the own team", Invariant::Always, [] {
    // In other scenes, having 0 points is no fault.
    if (SceneController::NowScene() != GameScenes::scPvp) return std::string();
    return Invariant::Unless(Duel::Points() > 0 && ZO_GamePlay::pvpEnemyData.name != ZO_PlayerData::displayName,
                             Format("{0} points against {1}", Duel::Points(), ZO_GamePlay::pvpEnemyData.name));
});

}  // namespace
