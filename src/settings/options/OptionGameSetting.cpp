/*
 * Ties four switches to the device's settings, steps through the frame rates and saves the game on
 * request. Setting hands over the callback through which the switches and the frame button report
 * a touch; saving by hand doesn't use it.
 */
#include "settings/options/OptionGameSetting.h"

#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

static constexpr Ticks kManualSavePause = 300 * kTicksPerSecond;

void OptionGameSetting::Setting(std::function<void()> needUpdate) {
    onNeedUpdate = std::move(needUpdate);
    // Called without a check, so Setting needs a callback that isn't empty.
    const auto touched = [this](bool) { onNeedUpdate(); };
    toggleDisplayShake->Init(&SystemOption::showsDisplayShake, touched);
    toggleVisibleDamage->Init(&SystemOption::showsDamage, touched);
    toggleVisibleEffect->Init(&SystemOption::showsEffects, touched);
    toggleTouchEffect->Init(&SystemOption::showsTouchEffect, touched);
    ShowFrame();
}

void OptionGameSetting::OnClickChangeFrame() {
    if (onNeedUpdate) onNeedUpdate();
    SystemOption& options = GameController::Instance().systemOption;
    // With two options the remainder turns 0 into 1 and 1 back into 0.
    options.Set(&SystemOption::frame, (options.frame + 1) % MAX_FRAME_OPTION);
    ShowFrame();
}

void OptionGameSetting::ShowFrame() {
    const bool isHalf = GameController::Instance().systemOption.frame == int(SystemOption::FrameType::Frame30);
    textFrame->text = Number(isHalf ? FRAME_30 : FRAME_60);
}

void OptionGameSetting::OnClickSaveData() {
    // With a save 100 seconds ago, 200 of the 300 are left and the player is told so; from 300 on
    // the save goes ahead.
    const Ticks left = kManualSavePause - ServerClock::Since(SystemOption::GetSaveTime("SaveData"));
    if (left > 0)
        PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_NextSaveTime", left / kTicksPerSecond)});
    else
        DoSaveGameData();
}

void OptionGameSetting::DoSaveGameData() {
    GameController::SaveEverything([](bool success) {
        if (success)
            PopupInstanceToast::Show("Notice/str_SaveDataDone");
        else
            PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_UpdateFail"});
    });
}
