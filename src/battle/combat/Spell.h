#pragma once
#include "battle/scenery/auras/FxSkillCCEffect.h"
#include "records/tables/Monsters.h"

// What a spell does to the fighter that it lies on. How strongly, and for how long, its hit says.
struct Spell {
    using Effect = data_MonsterInfo::SkillEffect;
    using Skin = FxSkillCCEffect::CCtype;

    Effect effect{};
    std::string_view look;  // worn all the time
    Skin skin{};            // of an FxSkillCCEffect; fire glows on the body, too
    bool holds = false;     // it can't walk
    bool disarms = false;   // nor attack
    bool breaksArmor = false;
    bool isFlash = false;  // strikes with the skill's damage, and is over
    float blowEvery = 0;   // seconds
    int blows = 0;         // 0: as many as begin in its time

    // An effect without a row only changes the pace of the fighter's animation.
    static const Spell& Of(Effect effect);
};
