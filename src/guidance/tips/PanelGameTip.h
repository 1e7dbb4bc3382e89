#pragma once
#include "engine/routines/Routine.h"
#include "foundation/widgets/UITextBoxBG.h"

// A short piece of advice. One is chosen at the end of each stage; the bar shows it when the next one has begun.
class PanelGameTip : public Component {
    COMPONENT(PanelGameTip, Component)

public:
    enum class Outcome { Victory, Defeat };
    static void SetGameTipMessage(Outcome outcome);
    static std::string BuildMessage();         // empty when there is no tip
    static bool IsAboutTribe();                // it asks for another team
    static int CountOfFearedTribe(int stage);  // members of the deck that the stage's enemies fear

    void ShowMessage();
    void HideMessage();

    Part<UITextBoxBG> _textBox;
    FIELDS(_textBox)

private:
    static bool GetAliasTribe();
    static std::string BuildLoseGameMessage();
    static std::string BuildNoticeMessage();
    Routine IEHide();

    Routine _IEHide;
};
