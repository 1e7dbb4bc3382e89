#pragma once
#include "engine/widgets/Image.h"
#include "foundation/app/LoadgingProgressBar.h"

// Covers the screen while one scene gives way to the next. In power-saving mode it is black, without a bar.
class LoadingScreen : public Component {
    COMPONENT(LoadingScreen, Component)

public:
    Part<Image> _imageBG;
    Part<LoadgingProgressBar> _loadingProgressBar;
    FIELDS(_imageBG, _loadingProgressBar)

    void Init();      // fetches the picture
    void DoFadeIn();  // covers at once
    void DoFadeOut();
    void UpdateLoadingProgress(int thousandths) { _loadingProgressBar->UpdateLoadingProgress(thousandths); }
};
