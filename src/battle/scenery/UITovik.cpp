/*
 * Dresses the figure in the chosen weapon or costume and plays its clips. OnWake arranges the
 * return to idle when another clip completes. An attack starts only from idle, so a second call
 * doesn't cut off one that is running.
 */
#include "battle/scenery/UITovik.h"

#include "records/tables/Equipment.h"

void UITovik::OnWake() {
    _skeletonGraphicTovik->puppet.onComplete = [this] {
        if (_skeletonGraphicTovik->puppet.Playing() != "idle") Play("idle", Loop::No);
    };
}

void UITovik::OnSelectWeapon(int weaponId) {
    if (const data_WeaponInfo* row = data_WeaponInfo::Find(weaponId)) _skeletonGraphicTovik->puppet.Wear(row->weaponRes);
}

void UITovik::OnPlayerSelectCostume(int id) {
    // The id's range picks the table: 4000 to 4999 is a costume, 5000 to 5999 a skin, and others
    // change nothing.
    const data_CostumeInfo* costume = id >= 4000 && id < 5000 ? data_CostumeInfo::Find(id) : nullptr;
    const data_HunterSkinInfo* skin = id >= 5000 && id < 6000 ? data_HunterSkinInfo::Find(id) : nullptr;
    if (costume) _skeletonGraphicTovik->puppet.Wear(costume->skinId);
    if (skin) _skeletonGraphicTovik->puppet.Wear(skin->skinId);
}

void UITovik::OnPlayAttackAnimation(bool loop) {
    if (_skeletonGraphicTovik->puppet.Playing() == "idle") Play("attack_01", loop ? Loop::Yes : Loop::No);
}

void UITovik::Play(std::string_view clip, Loop loop) {
    if (_skeletonGraphicTovik->puppet.Playing() != clip) _skeletonGraphicTovik->puppet.Play(clip, loop);
}
