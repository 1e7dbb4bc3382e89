#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "records/ZO_Ability.h"

// One ability line of a costume set, with the lock that keeps it.
class CostumeSpecListItem : public Component {
    COMPONENT(CostumeSpecListItem, Component)

public:
    Part<Object> _goAbility, _goEmpty, _goLock;
    Part<Text> _textSpec, _textMax, _textEmpty;
    Part<ProgressBar> _bar;
    Part<Toggle> _toggle;
    FIELDS(_goAbility, _goEmpty, _goLock, _textSpec, _textMax, _textEmpty, _bar, _toggle)

    void SetAbility(int costumeLevel, const ZO_Ability& line, bool locked);
    void SetBlank();
    void SetLock(int lineIndex);  // the costume has no such line yet
    void Roll(int costumeLevel);  // like a reel, until it is set again

private:
    void ShowLine(int costumeLevel, const ZO_Ability& line);
    void ShowEmpty(const std::string& text, bool isClosed);
    Routine IERoll(int costumeLevel);
    void StopRolling();

    Routine _IERoll;
};
