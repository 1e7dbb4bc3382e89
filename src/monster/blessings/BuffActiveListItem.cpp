#include "monster/blessings/BuffActiveListItem.h"

#include "engine/text/Localisation.h"
#include "monster/blessings/BuffTexts.h"
#include "records/tables/Buffs.h"

void BuffActiveListItem::UpdateData(PassiveType passive) {
    const data_SoulBuffInfo* soulBuff = data_SoulBuffInfo::FindByType(passive);
    _imageIcon->sprite = soulBuff ? std::string_view(soulBuff->res) : NameOf(passive);
    _text->text =
        soulBuff ? BuffTexts::OfSoulBuff(passive) : BuffTexts::OfSkillBuff(passive, BuffTexts::State::Possible);
    // That of meal times begins with its name already.
    if (soulBuff && passive != PassiveType::Soul_HotTime)
        _text->text =
            Format("{0}\n<color=#1c5f2e>{1}</color>", Localisation::Translate(soulBuff->nameAlias), _text->text);
}
