/*
 * Shows the picture of the buff's passive, or an empty name if the table has none.
 */
#include "battle/scenery/effects/FxCastBuff.h"

#include "engine/scene/Object.h"

void FxCastBuff::DoCast(PassiveType buffType) {
    const data_PassiveData* passive = data_PassiveData::Find(buffType);
    _sprite->sprite = passive ? passive->res : std::string();
}
