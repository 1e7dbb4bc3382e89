#pragma once
#include "battle/scenery/UIBotIcon.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "ui/widgets/Spark.h"

// The player's card in the top bar: head, name, team level and the way to the next one. The experience of a wave is
// earned here, by UpdateExp.
class HunterTeamInfo : public Component {
    COMPONENT(HunterTeamInfo, Component)

public:
    Part<UIBotIcon> _icon;
    Part<Text> _textName, _textLevel, _textExp;
    Part<ProgressBar> _progress;
    Part<Spark> _spark;
    FIELDS(_icon, _textName, _textLevel, _textExp, _progress, _spark)
    HANDLERS(OnClickOpenPlayerInfo)

    static int GetLv();  // the player's level, for everybody

    void UpdateData();  // everything anew, for the player who is signed in
    void UpdateExp(int addExp);
    void SetIcon();
    void ChangeDisplayName();
    void SetLevel(int level);  // for developers

private:
    void OnClickOpenPlayerInfo();

    int _shownLevel = 0;
};
