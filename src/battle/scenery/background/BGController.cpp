/*
 * Shows a region as a far and a near picture, of which only the far one is moved with the camera.
 * Its place adds up from every xChange, so each step must be reported exactly once, and SetBG puts
 * it back at the start.
 */
#include "battle/scenery/background/BGController.h"

#include "engine/routines/Tween.h"
#include "engine/templates/Template.h"

constexpr float kPictureLength = 180, kFarShare = 0.6f;

void BGController::Show(WorldSprite& picture, const std::string& name) {
    const Sprite* sprite = Sprites::All().Find("Regions", name);
    // A name that the atlas lacks leaves the previous picture as it was.
    if (!sprite) return;
    picture.sprite = sprite;
    picture.size = {kPictureLength, 0};
}

void BGController::LoadResource(int regionId) {
    if (regionId < 0 || regionId >= int(regions.size())) return;
    Show(*_spriteBG03, regions[size_t(regionId)] + "_haze");
    Show(*_spriteBG01, regions[size_t(regionId)] + "_near");
}

void BGController::SetBG(int regionType) {
    LoadResource(regionType);
    _spriteBG03->GetObject().SetPosition({kPictureLength / 2 - 10, 0});
    OnLeaveBossStage();
}

void BGController::OnCameraMove(float xChange, float xPosition) {
    Object& far = _spriteBG03->GetObject();
    // A camera step of 10 moves it by 6, so it slips back by only 4 in the view and seems far
    // away.
    far.SetPosition(far.Position() + Vec3(kFarShare * xChange, 0));
    if (_goBossStageEffect) _goBossStageEffect->SetPosition({xPosition, 0});
}

void BGController::OnEnterBossStage() {
    const Template* effect = Template::Find(prefabBossStageEffect);
    if (!_goBossStageEffect && effect) _goBossStageEffect = effect->Make(&GetObject());
    if (_goBossStageEffect) _goBossStageEffect->SetActive(true);
    Show(*_spriteBG03, "BossStage_haze");
}

void BGController::OnLeaveBossStage() {
    if (_goBossStageEffect) _goBossStageEffect->SetActive(false);
}

void BGController::OnCastingSkill() {
    for (WorldSprite* picture : {_spriteBG01.Get(), _spriteBG03.Get()}) {
        // Otherwise the tint of an earlier cast would go on beside the new one.
        Tween::Stop(picture->GetObject());
        picture->colour = {0.35f, 0.35f, 0.35f, 1};
        Tween::Tint(*picture, {1, 1, 1, 1}, 0.7f).With(Ease::InCubic);
    }
}
