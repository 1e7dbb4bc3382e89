/*
 * Shows the medal held, or the next one as a goal if there is none yet, with the four sums of the
 * monsters' passives. It reads everything afresh in UpdateData, so it must be called again after a
 * claim or a change of the passives.
 */
#include "monster/medals/MedalHaveSpec.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Object.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "monster/medals/Medals.h"
#include "ui/widgets/ItemLooks.h"

void MedalHaveSpec::UpdateData() {
    const data_MedalInfo* held = Medals::FindHeld();
    if (const data_MedalInfo* shown = held ? held : Medals::FindNext()) _imageMedal->sprite = shown->res;
    _imageMedal->shade = ItemLooks::Silhouette(held != nullptr);
    _textMedal->text = Localisation::Translate(held ? held->nameAlias : "Medal/str_NoneYet");

    // The sums are fractions: 0.125 is passed on as 12.5.
    const auto percent = [](float fraction) { return Wording::Percent(fraction * 100, "N2"); };
    const ZO_Buff_Monster& passives = ZO_BuffManager::buffMonster;
    _textBuffATK->text = percent(passives.monsterAttack);
    _textBuffDEF->text = percent(passives.monsterDefense);
    _textBuffHP->text = percent(passives.monsterHealth);
    _textBuffGold->text = percent(passives.monsterGold);
}

void MedalHaveSpec::Celebrate() {
    // The jump to double size gives the tween its start; the OutBack ease goes slightly past the
    // normal size before it settles.
    _imageMedal->GetObject().SetScale(2);
    Tween::Scale(_imageMedal->GetObject(), {1, 1}, 0.35f).With(Ease::OutBack).Unscaled();
}
