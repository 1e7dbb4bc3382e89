#pragma once
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"

// A volume: heard while the knob moves, and stored when the slider goes out of sight.
class OptionSliderController : public Component {
    COMPONENT(OptionSliderController, Component)

public:
    INNER_ENUM(OptionType, Music, Sound)

    OptionType optionType = OptionType::Music;
    Part<Slider> slider;
    Part<Text> textValue;
    FIELDS(optionType, slider, textValue)
    HANDLERS(OnChangeValue)

    void OnEnable() override;
    void OnDisable() override;

private:
    void OnChangeValue(float value);
    float Volume() const;
    void SetVolume(float volume, bool isFinal) const;
    void Show();

    float _preVolume = 0;
};
