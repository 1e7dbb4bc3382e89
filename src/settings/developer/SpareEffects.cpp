/*
 * Plays a set of effects and scenery pieces over and over. OnUpdate moves the walker and charges
 * the skill button, while the camera follows the walker and passes its moves to the background and
 * the mist. IEShow sets this up and then changes the region every four seconds, starting the
 * effects through CastAll in red for odd regions and blue for even ones.
 */
#include "settings/developer/SpareEffects.h"

static void ShowAnew(const Component& effect) {
    effect.GetObject().SetActive(false);
    effect.GetObject().SetActive(true);
}

void SpareEffects::OnUpdate() {
    constexpr float kChargeSeconds = 2;
    walker->Move({Time::delta, 0});
    // Full after two seconds and held at 1: half a second adds 0.25.
    _charge = std::min(1.f, _charge + Time::delta / kChargeSeconds);
    skillButton->OnSpUpdate(_charge);
}

void SpareEffects::OnClickSkill() {
    // The next update then shows the button charging from the beginning.
    _charge = 0;
    skillButton->OnClickUseSkill();
    tint->OnHitPoison(1);
}

Routine SpareEffects::IEShow() {
    skillButton->Init();
    camera->FollowTarget = walker->GetObject();
    camera->onCameraMoveEvent = [this](float change, float place) {
        background->OnCameraMove(change, place);
        mist->scroll = distance->CalcMoveOffset(place);
    };
    // The background needs at least one region, since their number is the divisor here.
    for (int region = 0;; region = (region + 1) % int(background->regions.size())) {
        camera->InIt(false);
        background->SetBG(region);
        // A region without a row keeps the sky of the one before.
        if (const data_AdventureLandInfo* land = data_AdventureLandInfo::Find(region)) sky->UpdateData(*land);
        CastAll(region % 2 == 1);
        co_await Seconds(2);
        // The second half of each region's time: the boss stage, with the flash and without the
        // bar, which CastAll sets up again for the next region.
        background->OnEnterBossStage();
        background->OnCastingSkill();
        flash->DoCastSkill();
        ShowAnew(*flash);
        bar->HideBar();
        co_await Seconds(2);
    }
}

void SpareEffects::CastAll(bool isRed) {
    constexpr Vec2 kRight{1, 0};
    bar->Init();
    shock->UpdateData(isRed ? 1 : 0.4f);
    laser->DoCastSkill(kRight, 0.8f);
    shoot->GetObject().SetLocalPosition({-4, 0.6f});
    shoot->DoCastSkill(kRight);
    shoot->IECast(1.5f);
    spear->DoCastSkill(kRight, {3.5f, -1.5f});
    firework->InitFireWork(isRed ? FxShootFireWork::colorType::Red : FxShootFireWork::colorType::Blue);
    ShowAnew(*firework);
    aura->UpdateData(160, Colour::Hex(isRed ? 0xff7a8a : 0x6fc8ff));
}
