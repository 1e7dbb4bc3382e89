/*
 * Dresses the picture of the weapon screen for one weapon and animates it. Show sets the images
 * and passes the costume and the weapon on to the hunter figure, while OnUpdate keeps the blade
 * floating.
 */
#include "hunter/weapons/WeaponForge.h"

#include "backend/ZO_PlayerData.h"
#include "engine/routines/Tween.h"
#include "engine/text/Localisation.h"
#include "ui/widgets/ItemLooks.h"

void WeaponForge::Show(const data_WeaponInfo& weaponInfo, bool own) {
    _textName->text = Localisation::Translate(weaponInfo.nameAlias);
    _rating->sprite = ItemLooks::GetRatingImageName(weaponInfo.rating);
    _stars->sprite = ItemLooks::GetStarName(weaponInfo);
    _blade->sprite = weaponInfo.weaponRes;
    _blade->shade = ItemLooks::Silhouette(own);
    _uITovik->OnPlayerSelectCostume(ZO_PlayerData::hunterData.selectedCostumeID);
    _uITovik->OnSelectWeapon(weaponInfo.id);
}

void WeaponForge::OnPlayEnchantEffect() {
    _spark->Play();
    // Off and on again, so that sparks still active from the last enchant start anew.
    _sparks->SetActive(false);
    _sparks->SetActive(true);
    _uITovik->OnPlayAttackAnimation(false);
    Object& blade = _blade->GetObject();
    // Ends a scale tween left from an enchant just before, which would otherwise work against the
    // new one.
    Tween::Stop(blade);
    blade.SetScale(1.15f);
    Tween::Scale(blade, {1, 1}, 0.25f).With(Ease::OutBack).Unscaled();
}

void WeaponForge::OnUpdate() {
    _blade->GetObject().FindRect()->SetAnchoredPosition({0, 4 * float(std::sin(Time::real * 2))});
}
