#pragma once
#include "engine/animation/PuppetView.h"
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"

// Our own advert. In each of its acts a rare monster runs in and shows the hunter what it can, above a tip and the time
// that is left.
class AdvertScene : public Component {
    COMPONENT(AdvertScene, Component)

public:
    std::vector<Part<Object>> _regions;  // one an act
    Part<PuppetView> _hunter, _monster;
    Part<Image> _rating;
    Part<Text> _textName, _textSkill, _textTip, _textSeconds;
    Part<ProgressBar> _bar;
    FIELDS(_regions, _hunter, _monster, _rating, _textName, _textSkill, _textTip, _textSeconds, _bar)

    void OnEnable() override;
    void OnUpdate() override;

private:
    Routine IEPlay();
    void Introduce(size_t act, int monsterId, int tip);

    double _length = 0;
    int _shownSeconds = -1;
};
