#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// One find of a dig: a mound, until its time has come.
class ArtifactResultListItem : public Component {
    COMPONENT(ArtifactResultListItem, Component)

public:
    Part<Object> _goCover, _goResult, _effect;
    Part<Image> _icon;
    Part<Text> _textTitle;
    FIELDS(_goCover, _goResult, _effect, _icon, _textTitle)

    void UpdateData(int artifactId, double showTime);  // in game time

private:
    Routine IECheckShowTime(double showTime);
    void DoShow(bool isUncovered);

    Routine _IECheckShowTime;
};
