/*
 * Words the reasons why a monster or pet cannot be trained, for panels to put in their offers and
 * hints.
 */
#include "monster/upgrades/MonsterNotices.h"

#include "engine/text/Localisation.h"

namespace MonsterNotices {

std::string NotOwned(const data_MonsterInfo& row) {
    if (row.rating == data_MonsterInfo::Rating::U)
        return Localisation::Translate("Notice/str_NotOwnLegend", Localisation::Translate("Main/str_Menu_Advent"));
    return Localisation::Translate("Notice/str_NotOwn", Localisation::Translate("Item/str_NameMonster"));
}

std::string Highest(data_MaxLevelInfo::Contetns kind, int level) {
    const data_MaxLevelInfo* limits = data_MaxLevelInfo::Find(kind);
    // With a limit of 500, level 300 points to research while 500 is reported as the highest. A
    // missing row is treated as the highest too.
    if (!limits || level >= limits->maxLevel_v1) return Localisation::Translate("Notice/str_MaxLevelNotice");
    const bool isPet = kind == data_MaxLevelInfo::Contetns::PetDragon;
    return Localisation::Translate(
        "Notice/str_ResearchFirst",
        Localisation::Translate(isPet ? "Lab/str_ExpandPetLevel" : "Lab/str_ExpandMonsterLevel"));
}

}  // namespace MonsterNotices
