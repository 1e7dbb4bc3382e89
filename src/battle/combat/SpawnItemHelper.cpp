/*
 * Makes one randomly chosen item of the list at the spawn point, or at the fighter's own position.
 */
#include "battle/combat/SpawnItemHelper.h"

#include "engine/Mistakes.h"
#include "engine/platform/Platform.h"
#include "engine/templates/Template.h"

void SpawnItemHelper::Spawn() const {
    if (Items.empty()) return;
    Random& random = Platform::Get().random;
    if (!(random.Float(0, chanceSpawn) < chanceSpawn)) return;
    const std::string& name = Items[size_t(random.Int(0, int(Items.size())))];
    const Template* item = Template::Find(name);
    // A wrong name in the list is reported and drops nothing, while the fight goes on.
    if (!item) return Mistakes::Report(GetObject().name + " drops " + name + ", which is no template");
    item->Make().SetPosition((spawnPoint ? *spawnPoint : GetObject()).Position());
}
