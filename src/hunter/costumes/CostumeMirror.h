#pragma once
#include "engine/widgets/Text.h"
#include "ui/widgets/UITovik.h"

// The picture of the costume screen: the hunter in what is worn, and the magic of a change around them.
class CostumeMirror : public Component {
    COMPONENT(CostumeMirror, Component)

public:
    enum class Effect { None, Working, Done, LevelUp };

    Part<UITovik> _uITovik;
    Part<Text> _textName;
    Part<Object> _effectWorking, _effectDone, _effectLevelUp;
    FIELDS(_uITovik, _textName, _effectWorking, _effectDone, _effectLevelUp)

    void Show(int costumeId);  // or a skin
    void Play(Effect effect);
};
