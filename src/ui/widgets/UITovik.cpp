/*
 * Dresses the hunter by looking ids up in the tables, and switches clips so that a request for the
 * one already playing does not restart it. The handler set in OnWake brings back `clip` after
 * others; ShowDefeated removes it for good.
 */
#include "ui/widgets/UITovik.h"

#include "backend/ZO_PlayerData.h"
#include "records/tables/Equipment.h"

void UITovik::OnWake() {
    PuppetView::OnWake();
    puppet.onComplete = [this] {
        if (puppet.Playing() != clip) Play(clip, Loop::No);
    };
}

void UITovik::Dress(const ZO_HunterData& hunter) {
    OnPlayerSelectCostume(hunter.selectedCostumeID);
    OnSelectWeapon(hunter.selectedWeaponID);
}

void UITovik::OnSelectWeapon(int weaponId) {
    if (const data_WeaponInfo* row = data_WeaponInfo::Find(weaponId)) OnSelectWeapon(row->weaponRes);
}

void UITovik::OnPlayerSelectCostume(int id) {
    // The id is tried in both tables; one that neither knows leaves the outfit alone.
    if (const data_CostumeInfo* costume = data_CostumeInfo::Find(id)) OnSelectCostume(costume->skinId);
    if (const data_HunterSkinInfo* skin = data_HunterSkinInfo::Find(id)) OnSelectCostume(skin->skinId);
}

void UITovik::OnPlayAttackAnimation(bool loop) {
    if (puppet.Playing() == "idle") Play("attack_01", loop ? Loop::Yes : Loop::No);
}

void UITovik::Play(std::string_view name, Loop loop) {
    if (puppet.Playing() != name) puppet.Play(name, loop);
}

void UITovik::ShowDefeated() {
    Dress(ZO_PlayerData::hunterData);
    // With the handler in place, the end of "death" would start `clip` and the hunter would get up
    // again.
    puppet.onComplete = nullptr;
    puppet.Play("death", Loop::No, 0);
}
