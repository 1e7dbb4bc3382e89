/*
 * Fills a line of the buff list with its icon and text. A row in the soul buff table decides the
 * source: with one, name and description come from there; without one, the passive is treated as a
 * skill buff.
 */
#include "monster/blessings/BuffActiveListItem.h"

#include "engine/text/Localisation.h"
#include "monster/blessings/BuffTexts.h"
#include "records/tables/Buffs.h"

void BuffActiveListItem::UpdateData(PassiveType passive) {
    const data_SoulBuffInfo* soulBuff = data_SoulBuffInfo::FindByType(passive);
    _imageIcon->sprite = soulBuff ? std::string_view(soulBuff->res) : NameOf(passive);
    // Opens the coloured second line; it is passed as the separator, so the colour begins after
    // the first part.
    constexpr std::string_view kSecondLine = "\n<color=#1c5f2e>", kItsEnd = "</color>";
    if (!soulBuff)
        _text->text = BuffTexts::OfSkillBuff(passive, BuffTexts::State::Possible, kSecondLine).append(kItsEnd);
    else if (passive == PassiveType::Soul_HotTime)
        _text->text = BuffTexts::OfSoulBuff(passive);  // begins with its name
    else
        _text->text = Format("{0}{1}{2}{3}", Localisation::Translate(soulBuff->nameAlias), kSecondLine,
                             BuffTexts::OfSoulBuff(passive), kItsEnd);
}
