/*
 * Looks for an opponent on a straight line from the fighter. Init must run first, as it settles
 * which layer is hostile and how far to look.
 */
#include "battle/combat/CheckTargetHelper.h"

#include "engine/physics/Physics.h"
#include "records/ZO_Constants.h"

// The first match wins: a pet with a ranged weapon gets the pet's distance.
static float DetectDistanceOf(const data_MonsterInfo& row) {
    if (row.rating == data_MonsterInfo::Rating::Hunter) return ZO_Constants::MAX_HUNTER_DETECT_DISTANCE;
    if (row.role == data_MonsterInfo::Role::PET) return ZO_Constants::MAX_PET_DETECT_DISTANCE;
    if (row.weaponType == data_MonsterInfo::WeaponType::Range) return ZO_Constants::MAX_RANGE_DETECT_DISTANCE;
    return ZO_Constants::MAX_MELEE_DETECT_DISTANCE;
}

void CheckTargetHelper::Init(BotType botType, const data_MonsterInfo& monsterInfo, float addDetectDistance) {
    _targetLayer = Layers::Mask(IsHunterTeam(botType) ? Layers::Enemy : Layers::Player);
    _reach = DetectDistanceOf(monsterInfo) + addDetectDistance;
}

bool CheckTargetHelper::CheckTarget(Vec2 direction) const {
    const Vec2 start = GetObject().Position().Flat();
    // The reach is multiplied by the length of direction, so callers should pass a unit vector.
    return Physics::Cast(start, start + direction * _reach, _targetLayer).object != nullptr;
}
