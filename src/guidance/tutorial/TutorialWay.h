#pragma once
#include "records/tables/Guidance.h"

// Where a tutorial step is done: its screen, with the right tab and the right monster or weapon chosen.
class TutorialWay {
public:
    // The row whose screen and button lead on now. It is the step's own, except while the first deck bonus still needs
    // levels: then it is the one that raises a monster.
    static const data_TutorialInfo& Leading(const data_TutorialInfo& step);
    static void Open(const data_TutorialInfo& step);

private:
    static int GetMonsterID(const data_TutorialInfo& step);
    static int GetWeaponID(TutorialType step);
};
