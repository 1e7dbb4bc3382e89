/*
 * Searches the buff lists of the shared tables by a key, handing out pointers to rows rather than
 * copies.
 */
#include "records/tables/Buffs.h"

#include "records/tables/GameData.h"

const data_SoulBuffInfo* data_SoulBuffInfo::Find(int id) {
    return FirstRow(Tables().soulBuffInfoList, [&](const auto& row) { return row.id == id; });
}

const data_SoulBuffInfo* data_SoulBuffInfo::FindByType(PassiveType passive) {
    return FirstRow(Tables().soulBuffInfoList, [&](const auto& row) { return row.passive == passive; });
}

// The event type itself is the key, so no separate number is needed.
const data_EventBuffInfo* data_EventBuffInfo::Find(data_EventInfo::Type buff) {
    return FirstRow(Tables().eventBuffInfoList, [&](const auto& row) { return row.id == buff; });
}
