#include "battle/combat/CheckTargetHelper.h"

#include "engine/physics/Physics.h"
#include "records/ZO_Constants.h"

void CheckTargetHelper::Init(BotType botType, const data_MonsterInfo& monsterInfo, float addDetectDistance) {
    _targetLayer = Layers::Mask(IsHunterTeam(botType) ? Layers::Enemy : Layers::Player);
    _reach =
        addDetectDistance +
        (monsterInfo.rating == data_MonsterInfo::Rating::Hunter          ? ZO_Constants::MAX_HUNTER_DETECT_DISTANCE
         : monsterInfo.role == data_MonsterInfo::Role::PET               ? ZO_Constants::MAX_PET_DETECT_DISTANCE
         : monsterInfo.weaponType == data_MonsterInfo::WeaponType::Range ? ZO_Constants::MAX_RANGE_DETECT_DISTANCE
                                                                         : ZO_Constants::MAX_MELEE_DETECT_DISTANCE);
}

bool CheckTargetHelper::CheckTarget(Vec2 direction) const {
    const Vec2 start = GetObject().Position().Flat();
    return Physics::Cast(start, start + direction * _reach, _targetLayer).object != nullptr;
}
