/*
 * Reads the weapon row if there is one and the monster row otherwise, so Name and ShowOn need one
 * of the two pointers to be set.
 */
#include "hunter/copies/SpareCopies.h"

#include "engine/text/Localisation.h"
#include "ui/widgets/ItemCard.h"

const std::string& SpareCopies::Name() const {
    return Localisation::Translate(weaponInfo ? weaponInfo->nameAlias : monsterInfo->nameAlias);
}

const std::string& SpareCopies::KindName() const {
    return Localisation::Translate(weaponInfo ? "Item/str_NameWeapon" : "Item/str_NameMonster");
}

void SpareCopies::ShowOn(ItemCard& card) const {
    if (weaponInfo)
        card.Show(*weaponInfo);
    else
        card.Show(*monsterInfo);
}
