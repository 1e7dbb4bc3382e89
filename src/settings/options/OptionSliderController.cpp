/*
 * Shows one of two volumes, picked by optionType, and passes on the knob's moves as not final.
 * SystemOption holds the value, and Show reads it back from there.
 */
#include "settings/options/OptionSliderController.h"

#include "engine/text/Format.h"
#include "foundation/utils/Wording.h"
#include "settings/SystemOption.h"

void OptionSliderController::OnEnable() {
    _preVolume = Volume();
    Show();
}

void OptionSliderController::OnDisable() {
    // Sent again as final only if it differs from the volume at opening.
    if (Volume() != _preVolume) SetVolume(Volume(), true);
}

void OptionSliderController::OnChangeValue(float value) {
    SetVolume(value, false);
    Show();
}

float OptionSliderController::Volume() const {
    return optionType == OptionType::Music ? SystemOption::GetMusicVolue() : SystemOption::GetSoundVolue();
}

void OptionSliderController::SetVolume(float volume, bool isFinal) const {
    if (optionType == OptionType::Music)
        SystemOption::SetMusicVolume(volume, isFinal);
    else
        SystemOption::SetSoundVolume(volume, isFinal);
}

void OptionSliderController::Show() {
    slider->SetSilently(Volume());
    // A volume of 0.5 is handed on as 50.
    textValue->text = Wording::Percent(Volume() * 100, "0");
}
