#pragma once
#include "battle/map/StageRange.h"
#include "engine/widgets/Slider.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/UITovik.h"

// Chooses a stage of one land, with a look into its region. Go loads the battle anew there; closing changes nothing.
class PopupStageSelector : public ZO_Dialog {
    COMPONENT(PopupStageSelector, ZO_Dialog)

public:
    struct PopupData {
        int landId = 0;
    };

    Part<PopupTitle> _popupTitle;
    Part<Slider> _slider;
    Part<Text> _textStage, _textRegion, _textMax;
    Part<Image> _imageTribe;
    Part<Object> _window;
    Part<UITovik> _tovik;
    FIELDS(_popupTitle, _slider, _textStage, _textRegion, _textMax, _imageTribe, _window, _tovik)
    HANDLERS(OnValueChange, OnClickStep, OnClickGoStage)

    void OnValueChange(float value);
    void OnClickStep(int stages) { _slider->Set(_slider->value + float(stages)); }
    void OnClickGoStage();
    void OnClickClose();

    void OnSet(const std::any& data) override;
    void OnShow() override;

private:
    void ShowRegion(int regionId);

    PopupData _popupData;
    std::optional<StageRange> _range;  // once it is shown, for a land that exists
};
