#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/UIMonsterPlayer.h"

// The day's boss in its lair, with its name and its two strengths. Stands on a <window>.
class WorldBossBossInfo : public Component {
    COMPONENT(WorldBossBossInfo, Component)

public:
    Part<UIMonsterPlayer> _figure;
    Part<Text> _textName;
    Part<Image> _tribeIcon;
    std::vector<Part<Text>> _textBuffs;
    Part<Countdown> _timeLeft;
    FIELDS(_figure, _textName, _tribeIcon, _textBuffs, _timeLeft)

    void UpdateData(const data_WorldBossInfo& row);

private:
    Routine IEThreaten();

    Routine _threatening;
};
