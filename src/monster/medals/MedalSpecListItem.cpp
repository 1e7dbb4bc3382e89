/*
 * Shows one goal as a bar and a percentage of its condition, not as the sum itself.
 */
#include "monster/medals/MedalSpecListItem.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"

void MedalSpecListItem::SetProgress(const char* nameAlias, const Medals::Goal& goal, bool isRaised) {
    // A sum of 9 for 12 gives 0.75. A met goal is set to exactly 1, so 17.996 for 18 shows full.
    const float part = goal.IsMet() ? 1 : goal.percent / float(goal.condition);
    _progressBuff->Set(part);
    _progressBuff->fill->GetObject().Get<Image>().sprite = isRaised && !goal.IsMet() ? STR_CURSELECT : STR_DEFAULT;
    _textBuff->text =
        Localisation::Translate(nameAlias) + ' ' + Wording::Percent(part * 100, goal.IsMet() ? "0" : "N2");
}
