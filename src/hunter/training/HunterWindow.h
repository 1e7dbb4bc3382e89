#pragma once
#include "engine/widgets/Text.h"
#include "ui/widgets/Spark.h"
#include "ui/widgets/UITovik.h"

// The large picture of the player's own hunter, with name and team level.
class HunterWindow : public Component {
    COMPONENT(HunterWindow, Component)

public:
    Part<UITovik> _uITovik;
    Part<Text> _textName, _textLevel;
    Part<Spark> _spark;
    FIELDS(_uITovik, _textName, _textLevel, _spark)

    void UpdateData();  // as the saved record has him
    void Cheer();       // he has become stronger
};
