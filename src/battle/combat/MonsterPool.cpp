/*
 * Finds the template for a figure: its own, or else one picked by the rating in its monster row,
 * or null when the tables have no such figure.
 */
#include "battle/combat/MonsterPool.h"

#include "engine/templates/Template.h"
#include "records/tables/GameData.h"

const Template* MonsterPool::LookUp(std::string_view figure) const {
    using Rating = data_MonsterInfo::Rating;
    if (const Template* own = Pool::LookUp(figure)) return own;
    const auto row = std::ranges::find(Tables().monsterInfoList, figure, &data_MonsterInfo::monsterRes);
    if (row == Tables().monsterInfoList.end()) return nullptr;
    // Pet ratings lie above S, so they must be tested first, or pets would pass for bosses.
    const char* from = row->rating >= Rating::Pet_C ? "whelp" : row->rating >= Rating::S ? "boss" : "monster";
    return Template::Find(folders.front() + '/' + from, "figure", figure);
}
