#pragma once
#include "battle/buffs/SkillButton.h"
#include "battle/combat/Controller2D.h"
#include "battle/scenery/CameraController.h"
#include "battle/scenery/HealthBarEnemy.h"
#include "battle/scenery/auras/FxShock.h"
#include "battle/scenery/auras/FxUIAura.h"
#include "battle/scenery/background/BGController.h"
#include "battle/scenery/background/BackGroundController.h"
#include "battle/scenery/casts/FxGodSpear.h"
#include "battle/scenery/casts/FxLaser.h"
#include "battle/scenery/casts/FxShoot.h"
#include "battle/scenery/casts/FxShootFireWork.h"
#include "battle/scenery/casts/FxSkill01.h"
#include "battle/scenery/effects/SkeletonFillUse.h"
#include "modes/adventure/AdventureBGController.h"

// For developers: the scenery and the effects that are there for the taking, and that the story's battle doesn't use.
//
//     ./play --scene scSpares
class SpareEffects : public Component {
    COMPONENT(SpareEffects, Component)

public:
    Part<CameraController> camera;
    Part<AdventureBGController> sky;
    Part<BGController> background;
    Part<BackGroundController> distance;
    Part<WorldSprite> mist;  // scrolled by it
    Part<Controller2D> walker;
    Part<HealthBarEnemy> bar;
    Part<FxLaser> laser;
    Part<FxShoot> shoot;
    Part<FxGodSpear> spear;
    Part<FxSkill01> flash;
    Part<FxShootFireWork> firework;
    Part<FxUIAura> aura;
    Part<FxShock> shock;
    Part<SkeletonFillUse> tint;
    Part<SkillButton> skillButton;
    FIELDS(camera, sky, background, distance, mist, walker, bar, laser, shoot, spear, flash, firework, aura, shock,
           tint, skillButton)
    HANDLERS(OnClickSkill)

    void OnStart() override { IEShow(); }
    void OnUpdate() override;

private:
    Routine IEShow();
    void CastAll(bool isRed);
    void OnClickSkill();

    float _charge = 0;  // of the button, which is ready at 1
};
